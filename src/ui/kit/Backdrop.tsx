import { Pressable, type StyleProp, type ViewStyle } from 'react-native';
import { usePress } from './usePress';

type BackdropProps = { onPress: () => void; style: StyleProp<ViewStyle> };

/** Area around a modal box. A tap on the area closes the box. Keyboards and screen readers skip it. */
export const Backdrop = ({ onPress, style }: BackdropProps) => (
  <Pressable accessible={false} aria-hidden onPress={usePress(onPress)} style={style} tabIndex={-1} />
);
