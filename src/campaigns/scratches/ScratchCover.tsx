/*
 * Draws a cover over a card and rubs it out along a line, drawn by touch or by a timer. Both
 * sources go through scratchTo, which extends the brush's path, writes it to the mask and reports
 * the scratched share. The brush and the drawn path live outside React state, so a gesture needs
 * no render for each movement. Lifting the brush must come before the first point of a new stroke.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import Svg, { Defs, G, Mask, Path, Image as SvgImage, Rect } from 'react-native-svg';
import { setPathData } from '@/platform/drawing';
import { localAssets } from '@/ui/assets';
import { BRUSH_WIDTH, type Point, type Size, createBrush, getAutoScratchPoints } from './scratch.rules';

type ScratchCoverProps = {
  size: Size;
  /** True while the app scratches the card, for customers who can't do it with a gesture. */
  isAutoScratching: boolean;
  /** Receives the scratched share, in percent. */
  onScratch: (share: number) => void;
};

/** Distance per frame of the automatic scratching. */
const AUTO_SCRATCH_STEP = 24;
/**
 * Milliseconds between two points. A cover of 360 by 200 gives 9 turns of 15 steps, so 136 points,
 * which take about 2.2 seconds.
 */
const FRAME_TIME = 16;

const always = () => true;
const never = () => false;

/**
 * These coordinates are relative to the touched element, so they match the card only while the
 * outer View itself is the target.
 */
const getTouchPoint = ({ nativeEvent }: GestureResponderEvent): Point => ({
  x: nativeEvent.locationX,
  y: nativeEvent.locationY,
});

/** Layer that the customer scratches off. */
export function ScratchCover({ size, isAutoScratching, onScratch }: ScratchCoverProps) {
  const scratchedLine = useRef<Path>(null);
  // Created once per mounted cover, because the brush remembers the path and the scratched
  // squares. It keeps the size of the first render.
  const [brush] = useState(() => createBrush(size));

  const scratchTo = (point: Point) => {
    const { path, share } = brush.moveTo(point);
    // The path holds the whole line from the start, so it replaces the earlier drawing. In the
    // mask, black hides the cover and white keeps it.
    setPathData(scratchedLine.current, path);
    onScratch(share);
  };
  const scratchToTouch = (event: GestureResponderEvent) => scratchTo(getTouchPoint(event));

  // Reads the newest onScratch without being a dependency. The parent passes a new function on
  // each render, which would otherwise restart the zigzag from its first point.
  const scratchToPoint = useEffectEvent(scratchTo);
  useEffect(() => {
    if (!isAutoScratching) return undefined;
    const points = getAutoScratchPoints(size, AUTO_SCRATCH_STEP);
    // Without this, a line would run from the last touched place to the corner where the zigzag
    // starts.
    brush.lift();
    const timer = setInterval(() => {
      const next = points.shift();
      if (next) scratchToPoint(next);
      else clearInterval(timer);
    }, FRAME_TIME);
    return () => clearInterval(timer);
  }, [brush, isAutoScratching, size]);

  return (
    <View
      aria-hidden
      onMoveShouldSetResponder={always}
      // Keep the gesture: the page must not scroll while scratching.
      onResponderGrant={(event) => {
        // Starts a separate stroke, so the new touch isn't joined to the end of the previous one.
        brush.lift();
        scratchToTouch(event);
        return true;
      }}
      onResponderMove={scratchToTouch}
      onResponderTerminationRequest={never}
      onStartShouldSetResponder={always}
      style={StyleSheet.absoluteFill}
    >
      <View style={styles.drawing}>
        <Svg {...size}>
          <Defs>
            <Mask id="unscratched" maskUnits="userSpaceOnUse" {...size} x={0} y={0}>
              <Rect {...size} fill="white" />
              <Path
                fill="none"
                ref={scratchedLine}
                stroke="black"
                strokeLinecap="round"
                strokeLinejoin="round"
                strokeWidth={BRUSH_WIDTH}
              />
            </Mask>
          </Defs>
          <G mask="url(#unscratched)">
            {/* Covers the card while the image loads. */}
            <Rect {...size} fill={COVER_COLOR} />
            <SvgImage {...size} href={localAssets.imgScratchableCard} preserveAspectRatio="xMidYMid slice" />
          </G>
        </Svg>
      </View>
    </View>
  );
}

/** Main colour of the cover's image. */
const COVER_COLOR = '#C9D4C2';

/**
 * The drawing ignores touches, which leaves the outer View as their target.
 */
const styles = StyleSheet.create({ drawing: { pointerEvents: 'none' } });
