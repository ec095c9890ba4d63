import { type CartItem, CartReducer, setCartInfo, setLoadingItemState, setQuantityState } from './cart.state';

const { reducer, initial } = CartReducer;
const line = (item_id: string, product_id: string): CartItem => ({ item_id, product_id, name: 'Milk', qty: '1' });

test('a change concerns every line of its product, and a new cart ends all changes', () => {
  let state = reducer(initial, setCartInfo({ items: [line('1', 'a'), line('2', 'b'), line('3', 'a')] }));
  state = reducer(state, setLoadingItemState('a', true));
  state = reducer(state, setQuantityState('a', 4));
  expect(state.cart?.items?.map(({ qty, loading }) => [qty, loading])).toEqual([
    ['4', true],
    ['1', false],
    ['4', true],
  ]);
  state = reducer(state, setCartInfo({ items: state.cart?.items }));
  expect(state.cart?.items?.some(({ loading }) => loading)).toBe(false);
});

test('an answer without lines leaves the cart as it is', () => {
  const state = reducer(initial, setCartInfo({ items: [line('1', 'a')] }));
  expect(reducer(state, setCartInfo({ code: '-1', message: 'No stock' }))).toBe(state);
});
