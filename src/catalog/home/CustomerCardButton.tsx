/*
 * Draws a full-colour button in the normal layout that replaces the current route with the shop
 * home. Its label comes from the configuration, with a built-in text if there is none.
 */
import { StyleSheet, Text } from 'react-native';
import { RGPDInfoHelper } from '@/account/consent/rgpd.rules';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { TintedImage, localAssets } from '@/ui/assets';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/**
 * Needs no props or state, so it lives outside the component and stays the same function between
 * renders. It doesn't look at the session: a tap leads to the same page for everyone.
 */
const openCustomerCard = () => RouteManager.route(RouteManager.shopHome, { type: 'replace' });

/** Button below the home's content. Opens the page with the customer's card and the shop's services. */
export function CustomerCardButton() {
  // Selects just the label, so other changes in the store don't render the button again.
  const label = useAppSelector(({ AppReducer }) => RGPDInfoHelper.getQrLabel(AppReducer.w540Config));
  return (
    <Touchable accessibilityRole="button" onPress={openCustomerCard} style={styles.button}>
      <TintedImage color={Colors.white} size={22} source={localAssets.icQr} />
      <Text numberOfLines={1} style={styles.label}>
        {label || strings('home.myCardVelmarket')}
      </Text>
    </Touchable>
  );
}

/**
 * A minimum height lets the button grow with a large system font, while the label stays on one
 * line and is cut if it's too wide.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingHorizontal: 20,
    backgroundColor: Colors.primary,
  },
  label: { flexShrink: 1, fontSize: Style.FONT_SIZE, fontWeight: '700', color: Colors.white },
});
