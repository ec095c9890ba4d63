import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { Backdrop } from '@/ui/kit/Backdrop';
import { FloatingCloseButton, LIGHT_BOX_CLOSE_SIZE } from '@/ui/kit/FloatingCloseButton';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { useSidePadding } from '@/ui/kit/useSidePadding';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

const FADE_TIME = 400;
const VISIBLE_TIME = 3000;

/** Shows what was added to the cart. Closes automatically. */
export function AddedToCartLightBox({ message }: { message: string }) {
  const { top } = useSafeAreaInsets();
  const { opacity, close } = useLightBoxFade(FADE_TIME);
  useScreenReaderMessage(message);

  useEffect(() => {
    const timer = setTimeout(close, VISIBLE_TIME);
    return () => clearTimeout(timer);
  }, [close]);

  return (
    <View style={[styles.page, useSidePadding()]}>
      <Animated.View style={[styles.box, { opacity, marginTop: top }]}>
        <VemoText center color={Colors.white}>
          {message}
        </VemoText>
        <FloatingCloseButton containerStyle={styles.close} imageStyle={styles.cross} onPress={close} />
      </Animated.View>
      {/* Covers the previous screen: a tap on it closes the message. */}
      <Backdrop onPress={close} style={styles.backdrop} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  box: {
    width: '100%',
    minHeight: Style.DEVICE_HEIGHT / 4,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: LIGHT_BOX_CLOSE_SIZE,
    paddingVertical: Style.PADDING,
    backgroundColor: Colors.primary,
  },
  close: { left: 0, right: undefined, padding: Style.PADDING },
  cross: { tintColor: Colors.white },
  backdrop: { flex: 1 },
});
