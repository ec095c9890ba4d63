/*
 * Lets the customer remove one cart line or edit its product's options and quantity. Removing
 * works on the `line` prop, but the option and quantity inputs and the save action get no line, so
 * they rely on the product held in the store. Two loading flags steer the panel: the product's
 * replaces it entirely, and the cart's only holds back its buttons.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { Link } from '@/ui/kit/Link';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { ProductOptions } from '../productDetail/ProductOptions';
import { ProductQuantity } from '../productDetail/ProductQuantity';
import type { CartItem } from './cart.state';
import { saveLinePanel, loadLinePanel, removeLine } from './cartScreen.actions';

/** Panel that changes or removes a line of the cart. */
export function CartLinePanel({ line }: { line: CartItem }) {
  const dispatch = useAppDispatch();
  const isChanging = useAppSelector(({ CartReducer }) => CartReducer.isLoading);
  const isLoading = useAppSelector(({ ProductReducer }) => ProductReducer.isLoading);
  const loadFailed = useAppSelector(({ ProductReducer }) => ProductReducer.loadFailed);
  // Checked before `loadFailed`, so a retry that sets this flag shows the loading state instead of
  // the old failure.
  if (isLoading) {
    return (
      <View style={styles.loading}>
        <LoadStatus isLoading />
      </View>
    );
  }
  // The remove link stands outside the choice on `loadFailed`: a line can be removed even if its
  // product couldn't be loaded, while the inputs and the save button give way to a retry.
  return (
    <View style={styles.panel}>
      <Link
        accessibilityLabel={`${strings('button.removeArticle')}, ${line.name}`}
        containerStyle={styles.remove}
        disabled={isChanging}
        onPress={() => void dispatch(removeLine(line))}
      >
        {strings('button.removeArticle')}
      </Link>
      {loadFailed ? (
        <LoadStatus failure={loadFailed} isInline onRetry={() => void dispatch(loadLinePanel(line))} />
      ) : (
        <>
          <ProductOptions />
          <ProductQuantity isCart />
          <VemoButton
            accessibilityLabel={`${strings('button.modify')}, ${line.name}`}
            buttonText={strings('button.modify')}
            loading={isChanging || line.loading}
            onPress={() => void dispatch(saveLinePanel())}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  loading: { height: 120 },
  panel: { gap: 12, paddingHorizontal: Style.PADDING_LESS0, paddingBottom: 16 },
  remove: { alignSelf: 'flex-end', marginVertical: -8 },
});
