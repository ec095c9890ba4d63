import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import Svg, { Defs, G, Mask, Path, Image as Picture, Rect } from 'react-native-svg';
import { setPathData } from '@/platform/drawing';
import { localAssets } from '@/ui/assets';
import { BRUSH, type Point, type Size, makeBrush, rubbingWay } from './scratch.rules';

type ScratchCoverProps = {
  size: Size;
  /** Scratches the card automatically, for customers who can't do it with a gesture. */
  isRubbed: boolean;
  /** Called after each movement with the scratched share, in percent. */
  onScratch: (share: number) => void;
};

/** Distance per frame of the automatic scratching. */
const PACE = 24;
const FRAME = 16;

const always = () => true;
const never = () => false;

const touchPoint = ({ nativeEvent }: GestureResponderEvent): Point => ({
  x: nativeEvent.locationX,
  y: nativeEvent.locationY,
});

/** Layer that the customer scratches off. */
export function ScratchCover({ size, isRubbed, onScratch }: ScratchCoverProps) {
  const line = useRef<Path>(null);
  const [brush] = useState(() => makeBrush(size));

  const rubTo = (point: Point) => {
    const { course, share } = brush.moveTo(point);
    setPathData(line.current, course);
    onScratch(share);
  };
  const rubToTouch = (event: GestureResponderEvent) => rubTo(touchPoint(event));

  const rubToPoint = useEffectEvent(rubTo);
  useEffect(() => {
    if (!isRubbed) return undefined;
    const points = rubbingWay(size, PACE);
    brush.lift();
    const timer = setInterval(() => {
      const next = points.shift();
      if (next) rubToPoint(next);
      else clearInterval(timer);
    }, FRAME);
    return () => clearInterval(timer);
  }, [brush, isRubbed, size]);

  return (
    <View
      aria-hidden
      onMoveShouldSetResponder={always}
      // Keep the gesture: the page must not scroll while scratching.
      onResponderGrant={(event) => {
        brush.lift();
        rubToTouch(event);
        return true;
      }}
      onResponderMove={rubToTouch}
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
                ref={line}
                stroke="black"
                strokeLinecap="round"
                strokeLinejoin="round"
                strokeWidth={BRUSH}
              />
            </Mask>
          </Defs>
          <G mask="url(#unscratched)">
            {/* Covers the card while the image loads. */}
            <Rect {...size} fill={GROUND} />
            <Picture {...size} href={localAssets.imgScratchableCard} preserveAspectRatio="xMidYMid slice" />
          </G>
        </Svg>
      </View>
    </View>
  );
}

/** Main colour of the image. */
const GROUND = '#C9D4C2';

const styles = StyleSheet.create({ drawing: { pointerEvents: 'none' } });
