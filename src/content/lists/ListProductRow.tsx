/*
 * Shows one product of a list as a checkbox next to the row that the cart also uses. The parent
 * owns the tick and passes it in, while the row reports its id through `onTick` and `onRemove`.
 * The only state kept here is whether a removal is running: it follows the promise that `onRemove`
 * returns, disables the bin and marks the line as loading. `memo` skips a render only if the props
 * are the same as before, so callers must pass stable callbacks.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CartItemRow } from '@/catalog/cart/CartItemRow';
import { getCartQuantityLabel } from '@/catalog/cart/cart.rules';
import { QuantityLabels } from '@/catalog/cart/LineQuantity';
import { Glyph } from '@/ui/assets';
import { CheckBoxIcon } from '@/ui/forms/CheckBoxIcon';
import { TOUCH_SIZE, Touchable } from '@/ui/kit/Touchable';
import { useBusy } from '@/ui/kit/useBusy';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { ItemId } from './lists.rules';
import type { WishListItem } from './lists.state';

type ListProductRowProps = {
  item: WishListItem;
  isTicked: boolean;
  /**
   * Gets the id as an argument, so that one function can serve all rows and keep its identity.
   */
  onTick: (id: ItemId) => void;
  /** `undefined` for the chain's lists: customers can't change them. */
  onRemove?: (id: ItemId) => Promise<void>;
};

/** Bin that removes the product from its list. */
const RemoveButton = ({ name, isBusy, onPress }: { name: string; isBusy: boolean; onPress: () => void }) => (
  <Touchable
    accessibilityRole="button"
    aria-label={`${strings('button.remove')}, ${name}`}
    disabled={isBusy}
    onPress={onPress}
    style={styles.remove}
  >
    <Glyph color={TextColors.error} name="trash" size={18} />
  </Touchable>
);

/** A product in a list. A tap selects or deselects the product, except on the bin. */
export const ListProductRow = memo(function ListProductRow({ item, isTicked, onTick, onRemove }: ListProductRowProps) {
  const { item_id: id } = item;
  // Held per row, so that removing one product doesn't disable the bins of the others.
  const [isRemoving, whileRemoving] = useBusy();
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="checkbox"
        aria-checked={isTicked}
        aria-label={item.name}
        onPress={() => onTick(id)}
        style={styles.tick}
      >
        <CheckBoxIcon isChecked={isTicked} isDisabled={false} />
      </Touchable>
      <View style={styles.product}>
        <CartItemRow
          opensProductPage={false}
          line={{ ...item, loading: isRemoving }}
          onPress={() => onTick(id)}
          quantity={
            <View style={styles.quantity}>
              <QuantityLabels
                line={item}
                quantity={getCartQuantityLabel(item) || strings('cart.unit', { qty: item.qty })}
              />
              {onRemove && (
                <RemoveButton isBusy={isRemoving} name={item.name} onPress={() => void whileRemoving(onRemove(id))} />
              )}
            </View>
          }
        />
      </View>
    </View>
  );
});

/**
 * `box-none` keeps the `quantity` area itself from taking taps, so that they can reach the
 * `onPress` of the product's row, while the bin inside the area still takes its own.
 */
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
  quantity: { flex: 1, flexDirection: 'row', alignItems: 'center', pointerEvents: 'box-none' },
  remove: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center', marginRight: -8 },
});
