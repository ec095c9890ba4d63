import { StyleSheet, View } from 'react-native';
import { CartItemRow } from '@/catalog/cart/CartItemRow';
import { getCartQuantityLabel } from '@/catalog/cart/cart.rules';
import { Glyph } from '@/ui/assets';
import { CheckMark } from '@/ui/forms/CheckMark';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import type { WishListItem } from './lists.state';

type ListProductRowProps = {
  item: WishListItem;
  isTicked: boolean;
  /** It is being taken out of the list. */
  isGoing: boolean;
  onTick: () => void;
  /** Left out where the list isn't the customer's. */
  onRemove?: () => void;
};

/** A product of a list, to be ticked. A tap anywhere but on the bin does it. */
export const ListProductRow = ({ item, isTicked, isGoing, onTick, onRemove }: ListProductRowProps) => (
  <View style={styles.row}>
    <Touchable
      accessibilityRole="checkbox"
      aria-checked={isTicked}
      aria-label={item.name}
      onPress={onTick}
      style={styles.tick}
    >
      <CheckMark isChecked={isTicked} isDisabled={false} />
    </Touchable>
    <View style={styles.product}>
      <CartItemRow
        hasPage={false}
        line={{ ...item, loading: isGoing }}
        onPress={onTick}
        quantity={
          <View style={styles.quantity}>
            <VemoText alignRight size="small" styles={styles.shrinking}>
              {getCartQuantityLabel(item) || strings('cart.unit', { qty: item.qty })}
            </VemoText>
            {onRemove && (
              <Touchable
                accessibilityRole="button"
                aria-label={`${strings('button.remove')}, ${item.name}`}
                disabled={isGoing}
                onPress={onRemove}
                style={styles.remove}
              >
                <Glyph color={Ink.error} name="trash" size={18} />
              </Touchable>
            )}
          </View>
        }
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: Colors.white },
  tick: {
    width: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: Colors.grayHeader,
  },
  product: { flex: 1, marginLeft: -8 },
  quantity: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  shrinking: { flexShrink: 1 },
  remove: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center', marginRight: -8 },
});
