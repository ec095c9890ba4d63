/*
 * Shows a text in a modal that fades out through the close function of useLightBoxFade. Both
 * buttons hand their callback to that function instead of calling it themselves. The button to
 * change the shop appears if callbackSuccess is given.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { LIGHT_BOX_CLOSE_SIZE, FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { LightBox } from '@/ui/kit/LightBox';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import type { ShopInfoParams } from '../scenes';

/** Modal with a text, and optionally a button to change the shop. */
export function ShopInfoLightBox({ text, callbackSuccess, callbackCancel }: ShopInfoParams) {
  const { opacity, close } = useLightBoxFade();
  return (
    <LightBox name={text} opacity={opacity} overlayOpacity={0.6} style={styles.box}>
      <FloatingCloseButton inLightBox onPress={() => close(callbackCancel)} />
      <ScrollView contentContainerStyle={styles.text}>
        <VemoText center size="h5">
          {text}
        </VemoText>
      </ScrollView>
      {callbackSuccess && (
        <VemoButton buttonText={strings('button.changeShop')} onPress={() => close(callbackSuccess)} />
      )}
    </LightBox>
  );
}

/**
 * The box takes five sixths of the device width, such as 300 of 360. Its top padding leaves room
 * for the close button, and flexGrow centres a short text while a long one scrolls.
 */
const styles = StyleSheet.create({
  box: {
    width: (Style.DEVICE_WIDTH * 5) / 6,
    minHeight: Style.DEVICE_HEIGHT / 2,
    padding: Style.PADDING,
    paddingTop: LIGHT_BOX_CLOSE_SIZE,
  },
  text: { flexGrow: 1, justifyContent: 'center', paddingVertical: Style.PADDING_LESS8 },
});
