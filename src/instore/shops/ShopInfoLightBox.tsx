import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { useFade } from '@/ui/kit/useFade';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { ShopInfoParams } from '../scenes';

const dialog = { role: 'dialog', 'aria-modal': true } as const;

/** Says something about the current shop, and may offer to change it. */
export function ShopInfoLightBox({ text, callbackSuccess, callbackCancel }: ShopInfoParams) {
  const { opacity, close } = useFade();
  return (
    <Animated.View {...dialog} aria-label={text} style={[styles.layer, { opacity }]}>
      <View style={styles.box}>
        <FloatingCloseButton containerStyle={styles.cross} onPress={() => close(callbackCancel)} />
        <ScrollView contentContainerStyle={styles.text}>
          <VemoText center size="h5">
            {text}
          </VemoText>
        </ScrollView>
        {callbackSuccess && (
          <VemoButton buttonText={strings('button.changeShop')} onPress={() => close(callbackSuccess)} />
        )}
      </View>
    </Animated.View>
  );
}

const CROSS = 48;

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  box: {
    width: (Style.DEVICE_WIDTH * 5) / 6,
    height: Style.DEVICE_HEIGHT / 2,
    padding: Style.PADDING,
    paddingTop: CROSS,
    borderRadius: 10,
    backgroundColor: Colors.white,
  },
  cross: { width: CROSS, height: CROSS, alignItems: 'center', justifyContent: 'center', padding: 0 },
  text: { flexGrow: 1, justifyContent: 'center', paddingVertical: Style.PADDING_LESS8 },
});
