import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import Svg, { Defs, G, Mask, Path, Image as Picture, Rect } from 'react-native-svg';
import { setPathData } from '@/platform/drawing';
import { localAssets } from '@/ui/assets';
import { BRUSH, type Point, type Size, makeBrush, rubbingWay } from './scratch.rules';

type ScratchCoverProps = {
  size: Size;
  /** The app rubs it off, for who doesn't do it with a finger. */
  isRubbed: boolean;
  /** Called after each movement with the share that is scratched off by now, in percent. */
  onScratch: (share: number) => void;
};

/** How far the app rubs at a time. */
const PACE = 24;
const FRAME = 16;

const always = () => true;
const never = () => false;

const placeOf = ({ nativeEvent }: GestureResponderEvent): Point => ({
  x: nativeEvent.locationX,
  y: nativeEvent.locationY,
});

/** Hides what lies beneath it until a finger has scratched it off. */
export function ScratchCover({ size, isRubbed, onScratch }: ScratchCoverProps) {
  const line = useRef<Path>(null);
  const [brush] = useState(() => makeBrush(size));

  const rubTo = (place: Point) => {
    const { course, share } = brush.moveTo(place);
    setPathData(line.current, course);
    onScratch(share);
  };
  const follow = (event: GestureResponderEvent) => rubTo(placeOf(event));

  const rubOn = useEffectEvent(rubTo);
  useEffect(() => {
    if (!isRubbed) return undefined;
    const way = rubbingWay(size, PACE);
    brush.lift();
    const timer = setInterval(() => {
      const next = way.shift();
      if (next) rubOn(next);
      else clearInterval(timer);
    }, FRAME);
    return () => clearInterval(timer);
  }, [brush, isRubbed, size]);

  return (
    <View
      aria-hidden
      onMoveShouldSetResponder={always}
      // Nothing scrolls while the finger scratches.
      onResponderGrant={(event) => {
        brush.lift();
        follow(event);
        return true;
      }}
      onResponderMove={follow}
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
            {/* Nobody sees through it while its picture loads. */}
            <Rect {...size} fill={GROUND} />
            <Picture {...size} href={localAssets.imgScratchableCard} preserveAspectRatio="xMidYMid slice" />
          </G>
        </Svg>
      </View>
    </View>
  );
}

/** The picture's own. */
const GROUND = '#C9D4C2';

const styles = StyleSheet.create({ drawing: { pointerEvents: 'none' } });
