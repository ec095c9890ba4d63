/*
 * Draws the footer of the product page from three parts of the store: the product state, the cart
 * and the sale flag. After a failed load, the only button is a retry that calls `onRetry`.
 * Otherwise the button dispatches `addPageProductToCart`, the same thunk for a new product and for
 * one that already has a cart line; only the label differs.
 */
import { StyleSheet } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { StickyFooter } from '@/ui/kit/StickyFooter';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { getCartLineOfPage } from '../product/product.rules';
import { ProductQuantity } from './ProductQuantity';
import { addPageProductToCart } from './productDetail.actions';

type ProductActionButtonsProps = { lastScene?: string; onRetry: () => void };

/**
 * Footer with the quantity and the button that adds the product to the cart or changes its cart line. If the product
 * couldn't be fetched, shows a retry button instead.
 */
export function ProductActionButtons({ lastScene, onRetry }: ProductActionButtonsProps) {
  const dispatch = useAppDispatch();
  const { data, isLoading, loadFailed } = useAppSelector(({ ProductReducer }) => ProductReducer);
  // This flag belongs to the whole cart, so a change of another line also shows this button as
  // loading.
  const isChanging = useAppSelector(({ CartReducer }) => CartReducer.isLoading);
  const isSale = useAppSelector(({ AppReducer }) => AppReducer.blackFridayStore);
  const isInCart = useAppSelector((state) => getCartLineOfPage(state) !== undefined);
  // Data from a card can be there while the rest is still being fetched. The quantity stays hidden
  // until both conditions are over.
  const isWaiting = isLoading || !data;
  const action = strings(isInCart ? 'button.modify' : 'button.add');
  const colors = isSale ? { buttonColor: Colors.orangeBlackFriday } : {};
  return (
    <StickyFooter style={styles.footer}>
      {loadFailed ? (
        <VemoButton {...colors} buttonText={strings('button.retry')} loading={isLoading} onPress={onRetry} />
      ) : (
        <>
          {isWaiting ? null : <ProductQuantity />}
          <VemoButton
            {...colors}
            accessibilityLabel={`${action}, ${data?.name ?? ''}`}
            buttonText={action}
            loading={isWaiting || isChanging}
            onPress={() => void dispatch(addPageProductToCart(lastScene))}
          />
        </>
      )}
    </StickyFooter>
  );
}

const styles = StyleSheet.create({
  footer: { borderTopWidth: 1, borderColor: Colors.grayHeader, backgroundColor: Colors.white },
});
