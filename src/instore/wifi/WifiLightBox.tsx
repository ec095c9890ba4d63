/*
 * Shows a title and a long text in a box that takes both its opacity and its way to close from
 * `useLightBoxFade`. Only the text scrolls, so the title and the close button stay in place.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { LIGHT_BOX_CLOSE_SIZE, FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { LightBox } from '@/ui/kit/LightBox';
import { VemoText } from '@/ui/kit/VemoText';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import type { WifiInfoParams } from '../scenes';

const FADE_TIME = 400;

/** Modal that explains how to join the Wi-Fi manually. */
export function WifiLightBox({ title, longDescription }: WifiInfoParams) {
  const { opacity, close } = useLightBoxFade(FADE_TIME);
  // The arrow function around `close` keeps the arguments of `onPress` from reaching it.
  return (
    <LightBox name={title} opacity={opacity} style={styles.box}>
      <FloatingCloseButton inLightBox onPress={() => close()} />
      <VemoText accessibilityRole="header" color={TextColors.accent} fontWeight="600" size="h5" styles={styles.title}>
        {title}
      </VemoText>
      <ScrollView>
        <VemoText>{longDescription}</VemoText>
      </ScrollView>
    </LightBox>
  );
}

/**
 * The title leaves room for the close button. The box's own padding already gives part of it,
 * hence the subtraction.
 */
const styles = StyleSheet.create({
  box: { minHeight: Style.DEVICE_HEIGHT / 3, gap: Style.PADDING_LESS8, padding: Style.PADDING },
  title: { paddingRight: LIGHT_BOX_CLOSE_SIZE - Style.PADDING },
});
