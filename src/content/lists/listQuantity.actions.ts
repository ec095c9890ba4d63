import type { AppThunk } from '@/app/store';
import { MeasureUnit, type Quantities } from '@/catalog/product/product.state';
import { decreasedQuantity, getQuantityWeight, increasedQuantity } from '@/catalog/product/quantity.rules';
import { type WishListItem, setQuantityState } from './lists.state';

// What the shown list holds of a product. Only the app knows: no request stores it.

const change =
  (quantityOf: (item: WishListItem, page: Quantities) => string) =>
  (item: WishListItem): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setQuantityState(item.product_id, quantityOf(item, getState().ProductReducer)));

export const quantityIncrease = change(increasedQuantity);

export const quantityDecrease = change(decreasedQuantity);

/** Takes what the product's page says. */
export const quantityModifyConfigurable = change(({ measure_unit }, { quantityKgs, quantityGrs, quantityUn }) =>
  measure_unit === MeasureUnit.KG ? getQuantityWeight(quantityKgs, quantityGrs) : String(quantityUn),
);
