import { StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { getCartTotalItems } from '@/catalog/cart/cart.rules';
import { Glyph } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { inkOn } from '@/ui/theme/ink';
import { BarButton } from './BarButton';
import { useStoreLook } from './useStoreLook';

const MOST = 99;

function badgeText(count: number): string {
  if (count > MOST) return `+${MOST}`;
  return count >= 1 ? String(count) : '';
}

export function CartButton({ onPress }: { onPress: () => void }) {
  const { ink, badge } = useStoreLook();
  const text = useAppSelector(({ CartReducer }) => badgeText(getCartTotalItems(CartReducer.cart)));
  return (
    <BarButton label={`${strings('title.cart')} ${text}`.trim()} onPress={onPress} style={styles.button}>
      <Glyph color={ink} name="basket" size={Style.ICON_SIZE} />
      <View style={[styles.badge, text !== '' && { backgroundColor: badge }]}>
        {text !== '' && (
          <Text allowFontScaling={false} style={[styles.count, { color: inkOn(badge) }]}>
            {text}
          </Text>
        )}
      </View>
    </BarButton>
  );
}

const SIZE = Style.NAV_BAR_HEIGHT / 2.8;
const OVERLAP = Style.NAV_BAR_HEIGHT / 6;

const styles = StyleSheet.create({
  // The basket stands as far from its neighbour as the other icons, whatever room the badge takes.
  button: { paddingLeft: SIZE - OVERLAP },
  badge: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    top: -Style.NAV_BAR_HEIGHT / 7,
    marginLeft: -OVERLAP,
  },
  count: { fontSize: 10, fontWeight: '700' },
});
