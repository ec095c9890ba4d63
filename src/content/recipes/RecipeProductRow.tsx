/*
 * Shows one ingredient of the open recipe as a cart line, with a stepper that changes the quantity
 * at once or a button that toggles a panel below the line. The panel works on a draft in
 * `ProductReducer`, and its button copies that draft into the recipe. The parent decides which row
 * may be open and applies the draft when told of a change, so each handler calls `onPanelChange`
 * before it dispatches its own action.
 */
import { memo } from 'react';
import { StyleSheet, type ViewInstance } from 'react-native';
import { type Id, isSameId } from '@/api/parser';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CartItemRow } from '@/catalog/cart/CartItemRow';
import { LineQuantity, RecipeQuantityStepper } from '@/catalog/cart/LineQuantity';
import { ProductOptions } from '@/catalog/productDetail/ProductOptions';
import { ProductQuantity } from '@/catalog/productDetail/ProductQuantity';
import { ExpandedSection } from '@/ui/kit/ExpandedSection';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import {
  prepareProductPanel,
  openRecipeProduct,
  quantityDecrease,
  quantityIncrease,
  quantityModifyConfigurable,
} from './recipes.actions';
import type { RecipeProduct } from './recipes.state';

type RecipeProductRowProps = {
  product: RecipeProduct;
  /** True if the customer has opened this product's panel and not closed it. */
  wasOpenedLast: boolean;
  onPanelChange: (productId?: Id) => void;
  /** Scrolls the panel into view. */
  reveal: (view: ViewInstance | null) => void;
};

/** An ingredient with its quantity. */
export const RecipeProductRow = memo(function RecipeProductRow({
  product,
  wasOpenedLast,
  onPanelChange,
  reveal,
}: RecipeProductRowProps) {
  const dispatch = useAppDispatch();
  // The panel uses the state of the product page, which can contain another product by now.
  const isOpen = useAppSelector(
    ({ ProductReducer }) => wasOpenedLast && isSameId(ProductReducer.data?.product_id, product.product_id),
  );
  // Weighed products and products with options need the panel, the others get the stepper. An
  // empty `custom_options` has length 0 and counts as no options.
  const hasPanel = product.measure_unit === 'KG' || Boolean(product.custom_options?.length);

  const showProduct = () => {
    // Closes the panel first, so that its draft is applied while `ProductReducer` still holds it.
    onPanelChange(undefined);
    dispatch(openRecipeProduct(product));
  };
  const togglePanel = () => {
    // Must come before `prepareProductPanel`, which clears `ProductReducer`. In the other order,
    // the draft of the panel that was open until now would be lost.
    onPanelChange(isOpen ? undefined : product.product_id);
    if (!isOpen) dispatch(prepareProductPanel(product));
  };

  return (
    <CartItemRow
      opensProductPage
      line={product}
      onPress={showProduct}
      quantity={
        hasPanel ? (
          <LineQuantity isOpen={isOpen} line={product} onPress={togglePanel} />
        ) : (
          <RecipeQuantityStepper
            line={product}
            onDecrease={() => dispatch(quantityDecrease(product))}
            onIncrease={() => dispatch(quantityIncrease(product))}
          />
        )
      }
    >
      {isOpen && (
        <ExpandedSection reveal={reveal} style={styles.panel}>
          <ProductOptions />
          <ProductQuantity isCart />
          <VemoButton
            accessibilityLabel={`${strings('button.modify')}, ${product.name}`}
            buttonText={strings('button.modify')}
            onPress={() => dispatch(quantityModifyConfigurable(product))}
          />
        </ExpandedSection>
      )}
    </CartItemRow>
  );
});

const styles = StyleSheet.create({ panel: { gap: 12, paddingHorizontal: Style.PADDING_LESS0, paddingBottom: 16 } });
