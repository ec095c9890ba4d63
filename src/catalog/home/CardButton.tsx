/*
 * Draws a pill-shaped button over the bottom of the home and decides on a tap where it leads.
 * Logged-in customers go to the shop home, others to the login scene with a flag that asks for the
 * shop home. The height and the bottom margin are shared between the styles and the exported
 * space, so the two change together.
 */
import { Image, StyleSheet, Text } from 'react-native';
import { RGPDInfoHelper } from '@/account/consent/rgpd.rules';
import { isLoggedIn } from '@/account/session/session.rules';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { shadow } from '@/ui/kit/shadowGenerator';
import { Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** Floats above the home, and leads to the customer's card. */
export function CardButton() {
  const isCustomer = useAppSelector(isLoggedIn);
  // Can be empty, in which case the built-in text is shown.
  const label = useAppSelector(({ AppReducer }) => RGPDInfoHelper.getQrLabel(AppReducer.w540Config));
  // The session is read through the hook, so a login while the button is visible changes where the
  // next tap leads.
  const open = () =>
    isCustomer
      ? RouteManager.route(RouteManager.shopHome, { type: 'replace' })
      : RouteManager.route(RouteManager.authScene, { openShopHome: true });
  return (
    <Touchable accessibilityRole="button" onPress={open} style={styles.button}>
      <Image resizeMode="contain" source={localAssets.icQr} style={styles.icon} />
      <Text maxFontSizeMultiplier={1.2} numberOfLines={1} style={styles.label}>
        {label || strings('home.myCardVelmarket')}
      </Text>
    </Touchable>
  );
}

/**
 * Fixed, which is why the label stays on one line and its font scaling stops at 1.2. Half of it,
 * 24, rounds the ends fully.
 */
const HEIGHT = 48;
/**
 * Counted twice in the space below, once under the button and once above it: 48 + 2 * 12 = 72.
 */
const BOTTOM = 12;

/** What the button covers of the home's end. */
export const CARD_BUTTON_SPACE = HEIGHT + 2 * BOTTOM;

/**
 * Absolute positioning takes the button out of the layout, so content beneath has to leave room
 * itself. A long label shrinks within the 80% width instead of pushing the icon out.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    bottom: BOTTOM,
    alignSelf: 'center',
    maxWidth: '80%',
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 20,
    borderRadius: HEIGHT / 2,
    backgroundColor: Colors.primary,
    ...shadow({ xOffset: 0, yOffset: 2, color: '#000000', shadowOpacity: 0.3, shadowRadius: 4, elevation: 4 }),
  },
  icon: { width: 22, height: 22, tintColor: Colors.white },
  label: { flexShrink: 1, fontSize: Style.FONT_SIZE, fontWeight: '700', color: Colors.white },
});
