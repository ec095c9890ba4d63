import { Pressable, type StyleProp, type ViewStyle } from 'react-native';
import { usePress } from './usePress';

type BackdropProps = { onPress: () => void; style: StyleProp<ViewStyle> };

/** What lies around a box: a tap there closes it. Keyboards and screen readers have the box's own ways. */
export const Backdrop = ({ onPress, style }: BackdropProps) => (
  <Pressable accessible={false} aria-hidden onPress={usePress(onPress)} style={style} tabIndex={-1} />
);
