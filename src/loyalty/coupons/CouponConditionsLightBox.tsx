/*
 * Shows the title and the long description of a coupon in a light box with a close button. The
 * title stays in place while the conditions scroll beneath it.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { LIGHT_BOX_CLOSE_SIZE, FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { LightBox } from '@/ui/kit/LightBox';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type CouponConditionsProps = { title: string; longDescription: string };

/** Modal with a coupon's conditions. */
export function CouponConditionsLightBox({ title, longDescription }: CouponConditionsProps) {
  // The opacity and the close function belong together, so the button has to use this close and
  // not leave the scene by itself.
  const { opacity, close } = useLightBoxFade(400);
  return (
    <LightBox name={title} opacity={opacity} style={styles.box}>
      <View style={styles.head}>
        <VemoText accessibilityRole="header" color={Colors.white} fontWeight="600" size="h5">
          {title}
        </VemoText>
      </View>
      <FloatingCloseButton inLightBox imageStyle={styles.cross} onPress={() => close()} />
      <ScrollView contentContainerStyle={styles.text} style={styles.scroller}>
        <VemoText fontWeight="600">{strings('title.conditions')}</VemoText>
        <VemoText color={TextColors.quiet}>{longDescription}</VemoText>
      </ScrollView>
    </LightBox>
  );
}

/**
 * The head has no background of its own: the box's colour shows through, and the scroller covers
 * the rest in white. The head's right padding keeps a long title from running under the cross.
 */
const styles = StyleSheet.create({
  box: { minHeight: Style.DEVICE_HEIGHT / 3, overflow: 'hidden', backgroundColor: Colors.primary },
  head: { padding: Style.PADDING, paddingRight: LIGHT_BOX_CLOSE_SIZE },
  cross: { tintColor: Colors.white },
  scroller: { flex: 1, backgroundColor: Colors.white },
  text: { gap: Style.PADDING_LESS5, padding: Style.PADDING },
});
