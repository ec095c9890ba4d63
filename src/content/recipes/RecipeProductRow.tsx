import { memo } from 'react';
import { StyleSheet, type ViewInstance } from 'react-native';
import { type Id, isSameId } from '@/api/parser';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CartItemRow } from '@/catalog/cart/CartItemRow';
import { LineQuantity, UnitSteps } from '@/catalog/cart/LineQuantity';
import { ProductOptions } from '@/catalog/productDetail/ProductOptions';
import { ProductQuantity } from '@/catalog/productDetail/ProductQuantity';
import { ExpandedSection } from '@/ui/kit/ExpandedSection';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import {
  openProductPanel,
  openRecipeProduct,
  quantityDecrease,
  quantityIncrease,
  quantityModifyConfigurable,
} from './recipes.actions';
import type { RecipeProduct } from './recipes.state';

type RecipeProductRowProps = {
  product: RecipeProduct;
  /** Its panel was the last one to be unfolded. */
  isUnfolded: boolean;
  onUnfold: (productId?: Id) => void;
  /** Brings the panel into sight. */
  reveal: (view: ViewInstance | null) => void;
};

/** A product that the recipe needs, and how much of it. */
export const RecipeProductRow = memo(function RecipeProductRow({
  product,
  isUnfolded,
  onUnfold,
  reveal,
}: RecipeProductRowProps) {
  const dispatch = useAppDispatch();
  // The panel changes what the product page holds, and that may have become another product.
  const isOpen = useAppSelector(
    ({ ProductReducer }) => isUnfolded && isSameId(ProductReducer.data?.product_id, product.product_id),
  );
  const hasPanel = product.measure_unit === 'KG' || Boolean(product.custom_options?.length);

  const showProduct = () => {
    onUnfold(undefined);
    dispatch(openRecipeProduct(product));
  };
  const togglePanel = () => {
    onUnfold(isOpen ? undefined : product.product_id);
    if (!isOpen) dispatch(openProductPanel(product));
  };

  return (
    <CartItemRow
      hasPage
      line={product}
      onPress={showProduct}
      quantity={
        hasPanel ? (
          <LineQuantity isOpen={isOpen} line={product} onPress={togglePanel} />
        ) : (
          <UnitSteps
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
