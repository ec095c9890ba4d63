import { Pressable, type StyleProp, type ViewStyle } from 'react-native';
import { usePress } from './usePress';

type BackdropProps = { onPress: () => void; style: StyleProp<ViewStyle> };

/** Area around a box that closes it when tapped. Keyboards and screen readers use the box's own buttons. */
export const Backdrop = ({ onPress, style }: BackdropProps) => (
  <Pressable accessible={false} aria-hidden onPress={usePress(onPress)} style={style} tabIndex={-1} />
);
