/*
 * Renders the detail screen against a fake backend that holds one list, id '7', with three
 * products. `open` signs in, selects a list id in the store, renders and waits for the request, so
 * the tests differ only in the id they pass and what they check. One test compares an unknown id
 * with the placeholder id, the other counts row renders through a mocked row.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setUserAccessToken } from '@/account/session/user.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { renderWithStore } from '@/app/store/renderWithStore';
import { strings } from '@/ui/texts';
import { ListDetailScreen } from './ListDetailScreen';
import { NEW_LIST_ID } from './lists.rules';
import { ListType, setListState } from './lists.state';

/**
 * The name needs its `mock` prefix: Jest hoists `jest.mock` above the other statements and only
 * lets the factory refer to outer variables named like this.
 */
const mockRendered = jest.fn();
jest.mock('@/catalog/cart/CartItemRow', () => ({
  CartItemRow: ({ line }: { line: { name: string } }) => void mockRendered(line.name),
}));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useIsFocused: () => true,
}));

const items = ['Milk', 'Bread', 'Eggs'].map((name, index) => ({ item_id: index, product_id: index, name, qty: '1' }));

async function open(listId: string) {
  const app = createTestApp({ 'GET wishlists': [200, { wishlists: [{ wishlist_id: '7', name: 'Week', items }] }] });
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setListState({ prop: 'listSelected', value: listId }));
  renderWithStore(app.store, <ListDetailScreen listType={ListType.LISTS_USER} title="Week" />);
  await act(flushPromises);
}

test.each([
  ['a list that another device has deleted', '8', true],
  ['the row "Select a list"', NEW_LIST_ID, false],
])('shows for %s whether it was deleted', async (_, listId, isDeleted) => {
  await open(listId);
  expect(screen.queryByText(strings('lists.deleted')) !== null).toBe(isDeleted);
});

test('a tick only renders its own row again', async () => {
  await open('7');
  // Drops the renders of the first load, so that only those caused by the tick are counted.
  mockRendered.mockClear();
  fireEvent.press(screen.getByRole('checkbox', { name: 'Bread' }));
  expect(screen.getByRole('checkbox', { name: 'Bread', checked: true })).toBeTruthy();
  expect(mockRendered.mock.calls).toEqual([['Bread']]);
});
