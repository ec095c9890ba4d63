import type { AppThunk } from '@/app/store';
import { MeasureUnit, type Quantities } from '@/catalog/product/product.state';
import { getDecreasedQuantity, getQuantityWeight, getIncreasedQuantity } from '@/catalog/product/quantity.rules';
import { type WishListItem, setQuantityState } from './lists.state';

// These actions change quantities in the customer's selected list, but only in the app: the backend can't save them.

const createQuantityAction =
  (getQuantity: (item: WishListItem, page: Quantities) => string) =>
  (item: WishListItem): AppThunk =>
  (dispatch, getState) =>
    void dispatch(setQuantityState(item.product_id, getQuantity(item, getState().ProductReducer)));

export const quantityIncrease = createQuantityAction(getIncreasedQuantity);

export const quantityDecrease = createQuantityAction(getDecreasedQuantity);

/** Sets the quantity that the customer has chosen on the product's page. */
export const quantityModifyConfigurable = createQuantityAction(
  ({ measure_unit }, { quantityKgs, quantityGrs, quantityUn }) =>
    measure_unit === MeasureUnit.KG ? getQuantityWeight(quantityKgs, quantityGrs) : String(quantityUn),
);
