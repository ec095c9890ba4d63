import { ProductsListReducer, getProductListSuccess, setLoadingItemListState } from './productsList.state';

const { reducer, initial } = ProductsListReducer;

test('sorts a loaded list by position, and marks a busy product in the visible list only', () => {
  const products = [3, 10, 1].map((position) => ({ product_id: `p${position}`, name: 'Milk', position }));
  const loaded = reducer(initial, getProductListSuccess({ products }));
  expect(loaded.data.map(({ product_id }) => product_id)).toEqual(['p1', 'p3', 'p10']);
  expect(reducer(loaded, getProductListSuccess({}))).toBe(loaded);

  const busy = reducer(loaded, setLoadingItemListState('p3', true));
  expect(busy.data.map(({ loading }) => loading)).toEqual([false, true, false]);
  expect(busy.dataParent).toEqual(loaded.dataParent);
});
