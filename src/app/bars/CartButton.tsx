/*
 * Shows a basket icon with a count badge. The cart in the store is reduced to a short text, which
 * fills the badge and also ends the button's accessible label. The badge view stays in the layout
 * without a count, just without color and text, so the icon doesn't move when the first product is
 * added.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { getCartTotalItems } from '@/catalog/cart/cart.rules';
import { useTextScale } from '@/platform/textScale';
import { Glyph } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { textColorOn } from '@/ui/theme/textColors';
import { BarButton } from './BarButton';
import { useStoreTheme } from './useStoreTheme';

const MAX_COUNT = 99;

/**
 * Counts below 1 give an empty text, which hides the badge: 0 gives '', 99 gives '99' and 100
 * gives '+99'.
 */
function formatBadgeCount(count: number): string {
  if (count > MAX_COUNT) return `+${MAX_COUNT}`;
  return count >= 1 ? String(count) : '';
}

export function CartButton({ onPress }: { onPress: () => void }) {
  const { textColor, badge } = useStoreTheme();
  // A text scale of 0.8 counts as 1 and one of 2 as 1.3. The text below has the same upper limit,
  // so the digits don't outgrow the badge.
  const size = BADGE_SIZE * Math.min(Math.max(useTextScale(), 1), MAX_SCALE);
  const text = useAppSelector(({ CartReducer }) => formatBadgeCount(getCartTotalItems(CartReducer.cart)));
  return (
    <BarButton label={`${strings('title.cart')} ${text}`.trim()} onPress={onPress} style={styles.button}>
      <Glyph color={textColor} name="basket" size={Style.ICON_SIZE} />
      <View style={[styles.badge, { width: size, height: size }, text !== '' && { backgroundColor: badge }]}>
        {text !== '' && (
          <Text maxFontSizeMultiplier={MAX_SCALE} style={[styles.count, { color: textColorOn(badge) }]}>
            {text}
          </Text>
        )}
      </View>
    </BarButton>
  );
}

const BADGE_SIZE = Style.NAV_BAR_HEIGHT / 2.8;
/** The badge grows with the phone's text size, at most by this factor. */
const MAX_SCALE = 1.3;
/**
 * With a bar height of 84, the badge is 30 wide and overlaps the icon by 14, so it adds 16 on the
 * right, the same as the button's left padding.
 */
const OVERLAP = Style.NAV_BAR_HEIGHT / 6;

const styles = StyleSheet.create({
  // Centers the icon at the normal text size: the badge takes up the same width on the other side.
  button: { paddingLeft: BADGE_SIZE - OVERLAP },
  badge: {
    borderRadius: BADGE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    top: -Style.NAV_BAR_HEIGHT / 7,
    marginLeft: -OVERLAP,
  },
  count: { fontSize: 10, fontWeight: '700' },
});
