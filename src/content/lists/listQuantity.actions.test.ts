/*
 * Runs each quantity step on a store that holds one selected list with a single item, then reads
 * the item's quantity back from the state. Nothing is sent, because these actions change only the
 * app's own copy.
 */
import { makeStore } from '@/app/store';
import { setQuantities } from '@/catalog/product/product.state';
import { quantityDecrease, quantityIncrease, quantityModifyConfigurable } from './listQuantity.actions';
import { type WishListItem, getListsSuccess, setListState } from './lists.state';

const milk = { item_id: '1', product_id: 'milk', name: 'Milk', measure_unit: 'UN', min_order_qty: '2' } as const;
const cheese = {
  item_id: '1',
  product_id: 'cheese',
  name: 'Cheese',
  measure_unit: 'KG',
  min_order_qty: '0.150',
} as const;

// Cheese moves in steps of 0.050 kg, so 0.150 becomes 0.200, while 999.990 stays put instead of
// passing the maximum.
test.each<[string, WishListItem, typeof quantityIncrease, string]>([
  ['one more', { ...milk, qty: '2' }, quantityIncrease, '3'],
  ['one less, but not below the minimum', { ...milk, qty: '2' }, quantityDecrease, '2'],
  ['50 grams more', { ...cheese, qty: '0.150' }, quantityIncrease, '0.200'],
  ['not more than the maximum', { ...cheese, qty: '999.990' }, quantityIncrease, '999.990'],
  ["the units of the product's page", { ...milk, qty: '2' }, quantityModifyConfigurable, '7'],
  ["the weight of the product's page", { ...cheese, qty: '0.150' }, quantityModifyConfigurable, '1.250'],
])('the quantity in the list becomes %s', (_, item, step, qty) => {
  const store = makeStore();
  store.dispatch(getListsSuccess({ wishlists: [{ wishlist_id: '1', items: [item] }] }));
  store.dispatch(setListState({ prop: 'listSelected', value: '1' }));
  // The last two cases take their result from here: milk gets the 7 units, cheese gets 1 kg and
  // 250 g as 1.250.
  store.dispatch(setQuantities({ quantityUn: 7, quantityKgs: 1, quantityGrs: 250 }));
  store.dispatch(step(item));
  expect(store.getState().ListsReducer.dataList[0]?.items?.[0]?.qty).toBe(qty);
});
