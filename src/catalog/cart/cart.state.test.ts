import { getCartLines } from './cart.lines';
import { type CartItem, CartReducer, setCartInfo, setQuantityState } from './cart.state';

const { reducer, initial } = CartReducer;
const line = (item_id: string, product_id: string): CartItem => ({ item_id, product_id, name: 'Milk', qty: '1' });

test("a new quantity replaces the backend's for its line only, until it is reset", () => {
  const shown = () => getCartLines(state).map(({ qty, loading }) => [qty, loading]);
  let state = reducer(initial, setCartInfo({ items: [line('1', 'a'), line('11', 'a')] }));
  state = reducer(state, setQuantityState('1', '4'));
  state = reducer(state, setCartInfo({ items: [line('1', 'a'), line('11', 'a')] }));
  expect(shown()).toEqual([
    ['4', true],
    ['1', undefined],
  ]);
  state = reducer(state, setQuantityState('1'));
  expect(shown()).toEqual([
    ['1', undefined],
    ['1', undefined],
  ]);
});

test('a response without lines leaves the cart unchanged', () => {
  const state = reducer(initial, setCartInfo({ items: [line('1', 'a')] }));
  expect(reducer(state, setCartInfo({ code: '-1', message: 'No stock' }))).toBe(state);
});
