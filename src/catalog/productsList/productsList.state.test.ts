import { ProductsListReducer, getProductListSuccess, setLoadingItemListState } from './productsList.state';

const { reducer, initial } = ProductsListReducer;

test('a loaded list stands in its order, and a busy product leaves the loaded ones alone', () => {
  const products = [3, 10, 1].map((position) => ({ product_id: `p${position}`, name: 'Milk', position }));
  const loaded = reducer(initial, getProductListSuccess({ products }));
  expect(loaded.data.map(({ product_id }) => product_id)).toEqual(['p1', 'p3', 'p10']);
  expect(reducer(loaded, getProductListSuccess({}))).toBe(loaded);

  const busy = reducer(loaded, setLoadingItemListState('p3', true));
  expect(busy.data.map(({ loading }) => loading)).toEqual([false, true, false]);
  expect(busy.dataParent).toEqual(loaded.dataParent);
});
