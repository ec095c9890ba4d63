import { type ReactNode, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, PanResponder, StyleSheet, View, type ViewInstance } from 'react-native';
import { type Point, NOT_ZOOMED, pinchZoom, doubleTapZoom } from './zoom.rules';

/** Two taps belong together when no more time lies between them, in milliseconds. */
const TAP_PAUSE = 300;
/** A finger that moves no further than this has tapped. */
const TAP_REACH = 8;
const GLIDE = 200;

const glide = (value: Animated.Value, toValue: number) =>
  Animated.timing(value, { toValue, duration: GLIDE, useNativeDriver: false });

/** Follows the fingers on a view, and the mouse: what they do to it, `style` shows. */
function makeZoom() {
  const scale = new Animated.Value(NOT_ZOOMED.scale);
  const x = new Animated.Value(NOT_ZOOMED.x);
  const y = new Animated.Value(NOT_ZOOMED.y);
  const frame = { left: 0, top: 0, width: 0, height: 0 };
  let place = NOT_ZOOMED;
  let from: Point[] = [];
  let start = place;
  let lastTap = 0;

  const fingersOf = ({ nativeEvent }: GestureResponderEvent): Point[] =>
    (nativeEvent.touches.length > 0 ? nativeEvent.touches : [nativeEvent]).map(({ pageX, pageY }) => ({
      x: pageX - frame.left - frame.width / 2,
      y: pageY - frame.top - frame.height / 2,
    }));

  /** Fingers that come or go begin anew from where the picture lies then. */
  const begin = (fingers: Point[]) => {
    from = fingers;
    start = place;
  };

  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant: (event) => begin(fingersOf(event)),
    onPanResponderMove: (event) => {
      const fingers = fingersOf(event);
      if (fingers.length !== from.length) begin(fingers);
      place = pinchZoom(start, from, fingers, frame);
      scale.setValue(place.scale);
      x.setValue(place.x);
      y.setValue(place.y);
    },
    onPanResponderRelease: (event, { dx, dy }) => {
      if (Math.hypot(dx, dy) > TAP_REACH) return;
      const isSecond = Date.now() - lastTap < TAP_PAUSE;
      lastTap = isSecond ? 0 : Date.now();
      const [spot] = fingersOf(event);
      if (!isSecond || !spot) return;
      place = doubleTapZoom(place, spot, frame);
      Animated.parallel([glide(scale, place.scale), glide(x, place.x), glide(y, place.y)]).start();
    },
  });

  return {
    panHandlers,
    style: { transform: [{ translateX: x }, { translateY: y }, { scale }] },
    measure: (box: ViewInstance | null) =>
      box?.measureInWindow((left, top, width, height) => Object.assign(frame, { left, top, width, height })),
  };
}

/** Lets two fingers, or two taps, enlarge what stands in it, and one finger move it. */
export function ZoomableView({ children }: { children: ReactNode }) {
  const frame = useRef<ViewInstance>(null);
  const [{ panHandlers, style, measure }] = useState(makeZoom);
  return (
    <View {...panHandlers} onLayout={() => measure(frame.current)} ref={frame} style={frameStyle}>
      <Animated.View style={[styles.content, style]}>{children}</Animated.View>
    </View>
  );
}

// Browsers would enlarge the whole page. Phones know nothing of `touchAction`.
const frameStyle = { flex: 1, overflow: 'hidden', touchAction: 'none' } as const;

const styles = StyleSheet.create({ content: { flex: 1, pointerEvents: 'none' } });
