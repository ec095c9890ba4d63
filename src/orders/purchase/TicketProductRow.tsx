import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { useAppDispatch } from '@/app/store';
import { CartItemRow } from '@/catalog/cart/CartItemRow';
import { getCartQuantityLabel } from '@/catalog/cart/cart.rules';
import { showAndReloadProduct } from '@/catalog/productsList/productCard.actions';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import type { PurchaseItem } from '../orders/orders.state';

/** Product of an online order or a receipt. A tap opens its page, if it has one, with the current price. */
export const TicketProductRow = memo(function TicketProductRow({ item }: { item: PurchaseItem }) {
  const dispatch = useAppDispatch();
  // Shops also sell products that have no page in the app.
  const hasPage = Boolean(item.product_id);
  const open = () =>
    dispatch(showAndReloadProduct({ product_id: item.product_id, name: item.name, image_sku: item.image }));
  return (
    <CartItemRow
      opensProductPage={hasPage}
      // Hide the points.
      line={{ ...item, has_vemitos: false }}
      onPress={() => void (hasPage && open())}
      quantity={
        <VemoText alignRight size="small" styles={styles.quantity}>
          {getCartQuantityLabel(item) || strings('cart.unit', { qty: item.qty })}
        </VemoText>
      }
    />
  );
});

const styles = StyleSheet.create({ quantity: { flex: 1 } });
