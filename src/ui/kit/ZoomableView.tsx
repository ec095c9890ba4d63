import { type ReactNode, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, PanResponder, StyleSheet, View, type ViewInstance } from 'react-native';
import { type Point, NOT_ZOOMED, pinchZoom, doubleTapZoom } from './zoom.rules';

/** Maximum time between the two taps of a double tap, in milliseconds. */
const DOUBLE_TAP_TIME = 300;
/** Maximum movement of a tap, in points. */
const MAX_TAP_MOVEMENT = 8;
const ZOOM_TIME = 200;

const createZoomAnimation = (value: Animated.Value, toValue: number) =>
  Animated.timing(value, { toValue, duration: ZOOM_TIME, useNativeDriver: false });

/** Handles pinch, pan and double tap, and applies the result to an animated `style`. */
function createZoomGesture() {
  const scale = new Animated.Value(NOT_ZOOMED.scale);
  const x = new Animated.Value(NOT_ZOOMED.x);
  const y = new Animated.Value(NOT_ZOOMED.y);
  const frame = { left: 0, top: 0, width: 0, height: 0 };
  let current = NOT_ZOOMED;
  let startTouches: Point[] = [];
  let startTransform = current;
  let lastTap = 0;

  const touchesOf = ({ nativeEvent }: GestureResponderEvent): Point[] =>
    (nativeEvent.touches.length > 0 ? nativeEvent.touches : [nativeEvent]).map(({ pageX, pageY }) => ({
      x: pageX - frame.left - frame.width / 2,
      y: pageY - frame.top - frame.height / 2,
    }));

  /** Starts a gesture at the current position. Called again when a finger is added or lifted. */
  const startGesture = (touches: Point[]) => {
    startTouches = touches;
    startTransform = current;
  };

  const { panHandlers } = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onMoveShouldSetPanResponder: () => true,
    onPanResponderTerminationRequest: () => false,
    onPanResponderGrant: (event) => startGesture(touchesOf(event)),
    onPanResponderMove: (event) => {
      const touches = touchesOf(event);
      if (touches.length !== startTouches.length) startGesture(touches);
      current = pinchZoom(startTransform, startTouches, touches, frame);
      scale.setValue(current.scale);
      x.setValue(current.x);
      y.setValue(current.y);
    },
    onPanResponderRelease: (event, { dx, dy }) => {
      if (Math.hypot(dx, dy) > MAX_TAP_MOVEMENT) return;
      const isSecond = Date.now() - lastTap < DOUBLE_TAP_TIME;
      lastTap = isSecond ? 0 : Date.now();
      const [point] = touchesOf(event);
      if (!isSecond || !point) return;
      current = doubleTapZoom(current, point, frame);
      Animated.parallel([
        createZoomAnimation(scale, current.scale),
        createZoomAnimation(x, current.x),
        createZoomAnimation(y, current.y),
      ]).start();
    },
  });

  return {
    panHandlers,
    style: { transform: [{ translateX: x }, { translateY: y }, { scale }] },
    measure: (box: ViewInstance | null) =>
      box?.measureInWindow((left, top, width, height) => Object.assign(frame, { left, top, width, height })),
  };
}

/** Zooms its content with a pinch or a double tap, and moves it with one finger. */
export function ZoomableView({ children }: { children: ReactNode }) {
  const frame = useRef<ViewInstance>(null);
  const [{ panHandlers, style, measure }] = useState(createZoomGesture);
  return (
    <View {...panHandlers} onLayout={() => measure(frame.current)} ref={frame} style={frameStyle}>
      <Animated.View style={[styles.content, style]}>{children}</Animated.View>
    </View>
  );
}

// `touchAction` keeps browsers from zooming the whole page. Phones ignore it.
const frameStyle = { flex: 1, overflow: 'hidden', touchAction: 'none' } as const;

const styles = StyleSheet.create({ content: { flex: 1, pointerEvents: 'none' } });
