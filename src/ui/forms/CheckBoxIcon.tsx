/*
 * Draws the mark of a check box or radio button as an SVG on a 20 by 20 grid, scaled to the
 * requested size. The checked state decides which icon name and which color count, and both shapes
 * follow from these. The frame is drawn in either state, and a checked mark adds the tick on top.
 */
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

export type CheckBoxIconProps = {
  isChecked: boolean;
  isDisabled: boolean;
  size?: number;
  checkedIcon?: 'square' | 'circle';
  uncheckedIcon?: 'square-o' | 'circle-o';
  checkedColor?: string;
  uncheckedColor?: string;
};

export const CHECK_BOX_ICON_SIZE = 20;

/**
 * A stroke is centered on its path, so the circle reaches 8.5 + 1 = 9.5 from the center and isn't
 * cut off at the grid's edge.
 */
const Frame = ({ isRound, color }: { isRound: boolean; color: string }) =>
  isRound ? (
    <Circle cx={10} cy={10} fill="none" r={8.5} stroke={color} strokeWidth={2} />
  ) : (
    <Rect fill="none" height={17} rx={3} stroke={color} strokeWidth={2} width={17} x={1.5} y={1.5} />
  );

const Tick = ({ isRound, color }: { isRound: boolean; color: string }) =>
  isRound ? (
    <Circle cx={10} cy={10} fill={color} r={5} />
  ) : (
    <>
      <Rect fill={color} height={17} rx={3} width={17} x={1.5} y={1.5} />
      <Path d="m5.5 10.3 3.2 3.2 6-6.8" fill="none" stroke={Colors.white} strokeLinecap="round" strokeWidth={2.2} />
    </>
  );

/** Square of a check box, or circle of a radio button. */
export function CheckBoxIcon({
  isChecked,
  isDisabled,
  size = CHECK_BOX_ICON_SIZE,
  checkedIcon = 'square',
  uncheckedIcon = 'square-o',
  checkedColor = Colors.primary,
  uncheckedColor = TextColors.quiet,
}: CheckBoxIconProps) {
  // Only the icon name of the current state counts: with `checkedIcon="circle"` alone, the
  // unchecked mark is still a square.
  const isRound = isChecked ? checkedIcon === 'circle' : uncheckedIcon === 'circle-o';
  const color = isChecked ? checkedColor : uncheckedColor;
  return (
    <Svg height={size} opacity={isDisabled ? 0.4 : 1} viewBox="0 0 20 20" width={size}>
      <Frame color={color} isRound={isRound} />
      {isChecked && <Tick color={color} isRound={isRound} />}
    </Svg>
  );
}
