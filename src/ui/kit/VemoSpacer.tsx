import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type VemoSpacerProps = {
  /** In steps of the theme's unit. */
  size?: number;
  horizontal?: boolean;
  /** Makes it as wide as its parent, with a line at its lower edge. */
  border?: boolean;
  borderColor?: string;
  borderSize?: number;
  style?: StyleProp<ViewStyle>;
};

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
