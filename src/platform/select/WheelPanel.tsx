/*
 * Draws a modal sheet at the bottom of the screen: the backdrop takes all free space and so pushes
 * the button bar and the caller's picker down to the edge. The sheet knows neither the selection
 * nor whether it is open. It shows as long as it is mounted, so the caller has to unmount it in
 * `onClose`. The backdrop, the cancel button and the system's close request call just that, while
 * accepting also calls `onAccept`.
 */
import { type ReactNode, useEffect } from 'react';
import { Keyboard, Modal, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '@/ui/kit/Backdrop';
import { Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type BarButtonProps = { text: string; textStyle: StyleProp<TextStyle>; onPress: () => void };

const BarButton = ({ text, textStyle, onPress }: BarButtonProps) => (
  <Touchable accessibilityRole="button" onPress={onPress} style={styles.button}>
    <Text style={textStyle}>{text}</Text>
  </Touchable>
);

type WheelPanelProps = {
  children: ReactNode;
  barColor: string;
  acceptText: string;
  acceptStyle: StyleProp<TextStyle>;
  cancelStyle: StyleProp<TextStyle>;
  onAccept: () => void;
  onClose: () => void;
};

/** Panel for iOS pickers at the bottom of the screen. Only the accept button applies the selection. */
export function WheelPanel({ children, barColor, onAccept, onClose, ...texts }: WheelPanelProps) {
  const { bottom } = useSafeAreaInsets();
  // Runs once on opening, because a keyboard left open by a text field could cover the panel.
  useEffect(() => Keyboard.dismiss(), []);
  // Closing comes first, so `onAccept` must not rely on the panel still being open.
  const accept = () => {
    onClose();
    onAccept();
  };
  return (
    <Modal animationType="slide" onRequestClose={onClose} transparent visible>
      <Backdrop onPress={onClose} style={styles.beside} />
      <View style={[styles.bar, { backgroundColor: barColor }]}>
        <BarButton onPress={onClose} text={strings('button.cancel')} textStyle={texts.cancelStyle} />
        <BarButton onPress={accept} text={texts.acceptText} textStyle={texts.acceptStyle} />
      </View>
      <View style={[styles.wheels, { paddingBottom: bottom }]}>{children}</View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  beside: { flex: 1 },
  bar: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: Style.PADDING },
  wheels: { backgroundColor: Colors.white },
});
