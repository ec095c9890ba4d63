import { ListsReducer, getListsSuccess, setListState, setQuantityState } from './lists.state';

const { reducer, initial } = ListsReducer;

const list = (wishlist_id: string) => ({
  wishlist_id,
  items: ['milk', 'bread', 'milk'].map((product_id, index) => ({
    item_id: `${index}`,
    product_id,
    name: product_id,
    qty: '1',
  })),
});

test.each([
  ['2', ['1 1 1', '3 1 3']],
  ['-1', ['1 1 1', '1 1 1']],
])('with list %s selected, a new quantity of milk gives %p', (listSelected, quantities) => {
  const state = [
    getListsSuccess({ wishlists: [list('1'), list('2')] }),
    setListState({ prop: 'listSelected', value: listSelected }),
    setQuantityState('milk', 3),
  ].reduce(reducer, initial);
  expect(state.dataList.map(({ items = [] }) => items.map(({ qty }) => qty).join(' '))).toEqual(quantities);
});
