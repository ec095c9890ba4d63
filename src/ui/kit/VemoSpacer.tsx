import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type VemoSpacerProps = {
  /** Height, or width if `horizontal`, in units of `Style.UNIT` (16 points on most phones). Default: 1. */
  size?: number;
  horizontal?: boolean;
  /** Draws a line at the bottom, as wide as the parent. Default: false. */
  border?: boolean;
  borderColor?: string;
  borderSize?: number;
  style?: StyleProp<ViewStyle>;
};

/** Empty space between components, or a line with `border`. */
export function VemoSpacer({
  size = 1,
  horizontal = false,
  border = false,
  borderColor = Colors.primary,
  borderSize = 1,
  style,
}: VemoSpacerProps) {
  const length = Style.UNIT * size;
  const line = { width: '100%', height: length, borderBottomWidth: borderSize, borderColor } as const;
  const gap = horizontal ? { width: length } : { height: length };
  return <View style={[border ? line : gap, style]} />;
}
