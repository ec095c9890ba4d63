/*
 * Runs the list actions against a fake backend and checks the requests that were sent, the dialogs
 * that were shown and the state that is left. Each test starts from a signed-in customer whose
 * lists have been read once. Many tests then replace the response to that read, which stands for a
 * change made on another device or for a change that was saved although its response got lost. A
 * request without a prepared response ends in a network error, so the actions have to refetch the
 * lists to find out what really happened.
 */
import { Alert } from 'react-native';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { setProductInfo } from '@/catalog/product/product.actions';
import { type GroupedOption, setQuantities } from '@/catalog/product/product.state';
import type { SceneKey } from '@/app/router/sceneKeys';
import { strings } from '@/ui/texts';
import { addToList } from './addToList.actions';
import {
  addProductsToCart,
  apiGetWishLists,
  apiPostWishListItemsRemove,
  apiPostWishListShare,
  removeList,
} from './lists.actions';
import { apiPostWishListSubscribe, apiPostWishListUnsubscribe } from './reminders.actions';
import { NEW_LIST_ID } from './lists.rules';
import { ListType, getListsVMSuccess, setListState } from './lists.state';
import { openAddToLists } from './openAddToLists';
import type { ListsFormField } from './useListsForm';

/**
 * These names serve both as keys of the prepared responses and as the names under which the fake
 * backend records the requests.
 */
const READ = 'GET wishlists';
const CREATE = 'POST wishlists';
const FILL = 'POST wishlists/items';

/**
 * The same item serves as the list's content and as the cart's, so adding the cart once to this
 * list means 3 + 3 = 6.
 */
const milk = { item_id: '1', product_id: '10', name: 'Milk', qty: '3' };
/**
 * This is the shape that the backend sends: the count is a number and the flag is a string.
 * Reading the lists converts both.
 */
const week = { wishlist_id: '7', name: 'Week', items_count: 1, subscribed: '0', items: [milk] };

type Lists = Awaited<ReturnType<typeof openLists>>;

/**
 * Signs in before reading, because `apiGetWishLists` does nothing for guests. The returned
 * `responses` is the object that the fake backend reads, so a test can change a response halfway.
 * Entries in `first` replace the default ones, for example to start without lists.
 */
async function openLists(first: FakeResponses = {}) {
  const responses: Record<string, FakeResponse> = { [READ]: [200, { wishlists: [week] }], ...first };
  const app = createTestApp(responses, 'listSelect');
  app.store.dispatch(setUserAccessToken('token'));
  await app.store.dispatch(apiGetWishLists());
  // Returns the ids passed to `onCreated`: an empty array, unless a new list was made but couldn't
  // be filled.
  const add = async (choice: string, itemType: 'cart' | 'lists_vm' = 'cart') => {
    const onCreated = jest.fn();
    await app.store.dispatch(addToList({ choice, itemType, onCreated, onDone: jest.fn() }));
    return onCreated.mock.calls.flat();
  };
  const type = (prop: ListsFormField | 'listSelected', value: string) =>
    app.store.dispatch(setListState({ prop, value }));
  return { ...app, responses, add, type, lists: () => app.store.getState().ListsReducer };
}

afterEach(() => jest.restoreAllMocks());

// The string "0" is truthy in JavaScript, so the flag has to be converted and not just tested.
test('a list has no reminders if its flag is "0"', async () => {
  const { lists } = await openLists();
  expect(lists().dataList).toMatchObject([{ subscribed: false, items_count: '1' }]);
});

// The requests in the table leave out the first read. The refused list is called "Week" like the
// existing one: list 7 was there before the request, so finding its name again after the refetch
// must not count as success. Without a response, the refetched lists contain no "Sunday", so the
// products aren't sent either.
test.each<[string, choice: string, name: string, FakeResponses, sent: string[], dialogs: unknown[]]>([
  ['nothing chosen', '', '', {}, [], [strings('lists.selectList')]],
  ['a new list without a name', NEW_LIST_ID, ' ', {}, [], []],
  ['a list', '7', '', { [FILL]: [200, { code: '0' }] }, [FILL, READ], [strings('lists.addedToWishList')]],
  [
    'a new list',
    NEW_LIST_ID,
    'Sunday',
    { [CREATE]: [200, { code: '0', message: 8 }], [FILL]: [200, { code: '0', message: 'Done' }] },
    [CREATE, FILL, READ],
    ['Done'],
  ],
  [
    'a new list that is refused with status 200',
    NEW_LIST_ID,
    'Week',
    { [CREATE]: [200, { code: '-1', message: 'You have one' }] },
    [CREATE, READ],
    ['You have one'],
  ],
  ['a new list without a response', NEW_LIST_ID, 'Sunday', {}, [CREATE, READ], [strings('error.networkError')]],
])('adding the cart to a list: %s', async (_, choice, name, responses, requests, dialogs) => {
  const app = await openLists(responses);
  app.store.dispatch(setCartInfo({ items: [milk] }));
  app.type('listName', name);
  await app.add(choice);
  expect(app.names().slice(1)).toEqual(requests);
  expect(app.dialogs()).toEqual(dialogs);
  // The typed name is cleared once the list has been made. After an error it stays, so that the
  // customer can try again without retyping it.
  expect(app.lists()).toMatchObject({ isLoadingList: false, listName: requests.includes(FILL) && name ? '' : name });
});

test.each<[string, ways: GroupedOption[], opened: SceneKey[], dialogs: string[]]>([
  ['by weight only', [], ['listSelect'], []],
  ['by weight or by units', [{ product_id: '2', measure_unit: 'KG' }], [], [strings('product.selectTypeOfQuantity')]],
])('asks for missing options before choosing a list: bananas %s', async (_, grouped_options, scenes, dialogs) => {
  const app = await openLists();
  const bananas = {
    product_id: '1',
    name: 'Bananas',
    measure_unit: 'KG',
    product_options: { grouped_options },
  } as const;
  app.store.dispatch(openAddToLists(ListType.LISTS_USER, bananas));
  // Either the scene opens or the question appears, but not both: the choice between weight and
  // units must come before the choice of a list.
  expect([app.opened.map(([scene]) => scene), app.dialogs()]).toEqual([scenes, dialogs]);
});

test('adds a product from its card with its own quantity, not with that of its page', async () => {
  const app = await openLists({ [FILL]: [200, { code: '0' }] });
  const bread = { product_id: '5', name: 'Bread', measure_unit: 'UN' } as const;
  app.store.dispatch(setProductInfo(bread));
  app.store.dispatch(setQuantities({ quantityUn: 7 }));
  // The products to add are fixed here and travel in the scene's parameters. That is why product
  // 6, opened afterwards, can't take the place of product 5 in the request.
  app.store.dispatch(openAddToLists(ListType.LISTS_USER, bread));
  // A push message opens another product above the lists.
  app.store.dispatch(setProductInfo({ ...bread, product_id: '6' }));
  const params = app.opened.at(-1)?.[1];
  await app.store.dispatch(addToList({ ...params, choice: '7', onCreated: jest.fn(), onDone: jest.fn() }));
  const { body } = app.sent.find(({ name }) => name === FILL) ?? {};
  expect(body).toMatchObject({ itemsRequest: { items: [{ product_id: '5', qty: '1' }] } });
});

test('says if the phone has added the products twice', async () => {
  const app = await openLists({ [FILL]: [200, { code: '0' }] });
  app.store.dispatch(setCartInfo({ items: [milk] }));
  // Changed only after the first read, so the state still has 3 before the request. Adding 3 once
  // would give 6, and 9 is 3 + 2 × 3, which means that the products arrived twice.
  app.responses[READ] = [200, { wishlists: [{ ...week, items: [{ ...milk, qty: '9' }] }] }];
  await app.add('7');
  expect(app.dialogs()).toEqual([strings('cart.addedTwice')]);
});

// Each action runs twice with the same refusal. The first time the lists are unchanged, so the
// error is shown. The second time the refetched lists contain the change, for example 6 instead of
// 3, so it counts as done.
test.each<[string, change: string, after: object, (app: Lists) => Promise<unknown>]>([
  ['filled', FILL, { ...week, items: [{ ...milk, qty: '6' }] }, ({ add }) => add('7')],
  ['made', CREATE, { wishlist_id: 8, name: 'Sunday' }, ({ add }) => add(NEW_LIST_ID)],
  [
    'emptied',
    'POST wishlists/items/remove',
    { ...week, items: [] },
    ({ store }) => store.dispatch(apiPostWishListItemsRemove('1')),
  ],
])('reports the real result if the phone retries the request and the list is %s', async (_, change, after, act) => {
  // `[change]` comes last, so in the first case its refusal replaces the successful response for
  // the same request.
  const app = await openLists({ [FILL]: [200, { code: '0' }], [change]: [400, { code: '-1', message: 'Too late' }] });
  app.store.dispatch(setCartInfo({ items: [milk] }));
  app.type('listName', 'Sunday');
  await act(app);
  expect(app.dialogs()).toEqual(['Too late']);
  app.responses[READ] = [200, { wishlists: [after] }];
  await act(app);
  expect(app.dialogs().slice(1)).toEqual([expect.stringMatching(/^Products (added|deleted)/)]);
});

// Neither the creation nor the filling gets a response. The refetched lists contain a new
// "Sunday", which matches the typed name after trimming, so the creation counts as done. List 8
// has no products, so the filling counts as failed and the id is passed on.
test('adds products to a new list whose response got lost, and passes on its id after a failure', async () => {
  const app = await openLists();
  app.store.dispatch(setCartInfo({ items: [milk] }));
  app.type('listName', 'Sunday ');
  app.responses[READ] = [200, { wishlists: [week, { wishlist_id: '8', name: 'Sunday' }] }];
  expect(await app.add(NEW_LIST_ID)).toEqual(['8']);
  expect(app.sent.find(({ name }) => name === FILL)?.body).toEqual({
    itemsRequest: { items: [{ item_id: '', parent_id: '8', product_id: '10', qty: '3', options: [] }] },
  });
});

// With no lists in the state, any choice means a new list. The second attempt therefore works only
// because list 8 was added to the state from the response to its creation, without waiting for a
// refetch.
test("doesn't create the first list twice, even if all other requests fail", async () => {
  const app = await openLists({ [READ]: [200, { wishlists: [] }], [CREATE]: [200, { code: '0', message: '8' }] });
  app.store.dispatch(setCartInfo({ items: [milk] }));
  app.type('listName', 'Sunday');
  app.responses[READ] = [500];
  const [made = ''] = await app.add(NEW_LIST_ID);
  await app.add(made);
  expect(app.names().filter((name) => name === CREATE)).toHaveLength(1);
  expect(app.names().filter((name) => name === FILL)).toHaveLength(2);
});

// The first attempt is refused, and the refetch shows that list 7 is gone. The second one finds no
// list 7 in the state and stops before sending anything.
test('asks for a list again if the chosen one was deleted on another phone', async () => {
  const app = await openLists({ [FILL]: [400, { code: '-1', message: 'There is no such list' }] });
  app.store.dispatch(setCartInfo({ items: [milk] }));
  app.responses[READ] = [200, { wishlists: [{ ...week, wishlist_id: '8' }] }];
  await app.add('7');
  await app.add('7');
  expect(app.dialogs()).toEqual([strings('lists.deletedElsewhere'), strings('lists.selectList')]);
});

const noList = { wishlists: [] };
/**
 * The list still exists, but item 1 has been replaced by item 2, although the product is the same.
 * Items are compared by `item_id`.
 */
const otherItems = { wishlists: [{ ...week, items: [{ ...milk, item_id: '2' }] }] };
const otherReminders = { wishlists: [{ ...week, subscribed: '1', subs_frequency: 'Every month' }] };
const buy = ({ store }: Lists) => store.dispatch(addProductsToCart(ListType.LISTS_USER, '7', ['1']));
const share = ({ store }: Lists) => store.dispatch(apiPostWishListShare(jest.fn()));
const subscribe = ({ store }: Lists) => store.dispatch(apiPostWishListSubscribe('7', jest.fn()));
const unsubscribe = ({ store }: Lists) => store.dispatch(apiPostWishListUnsubscribe('7', jest.fn()));

// The reminder cases have no refused request: they must notice the change by reading the lists
// first, and send no POST at all.
test.each([
  ['buying from a deleted list', buy, 'POST wishlists/items/cart', noList, 'deletedElsewhere'],
  ['buying removed products', buy, 'POST wishlists/items/cart', otherItems, 'changedElsewhere'],
  ['sharing a deleted list', share, 'POST wishlists/share', noList, 'deletedElsewhere'],
  ['turning reminders of a deleted list on', subscribe, undefined, noList, 'deletedElsewhere'],
  ['turning other reminders on', subscribe, undefined, otherReminders, 'remindersChanged'],
  ['turning other reminders off', unsubscribe, undefined, otherReminders, 'remindersChanged'],
] as const)('refetches the lists and says what has happened elsewhere: %s', async (_, act, refused, lists, message) => {
  // Without a refused request this passes `undefined`, so the default of `openLists` applies.
  const app = await openLists(refused && { [refused]: [404, { message: 'No list' }] });
  // The form is filled for all actions alike, so that none of them stops at a missing field.
  app.type('listSelected', '7');
  app.type('emailToShare', 'leo@example.com');
  app.type('optionSubscribeSelect', '7');
  app.type('optionDaySelected', '1');
  app.responses[READ] = [200, lists];
  await act(app);
  expect(app.dialogs()).toEqual([strings(`lists.${message}`)]);
  expect(app.lists().dataList).toHaveLength(lists.wishlists.length);
  expect(app.names().filter((name) => name.startsWith('POST'))).toEqual(refused ? [refused] : []);
});

test("copies all products of the chain's selected list", async () => {
  const copy = 'POST wishlists/velmarket/retrieve';
  const app = await openLists({ [copy]: [200, { code: '0' }] });
  app.store.dispatch(getListsVMSuccess({ wishlists: [{ ...week, wishlist_id: '90', subscribed: false }] }));
  app.type('listSelected', '90');
  await app.add('7', 'lists_vm');
  // The chosen list 7 is the target, and the selected list 90 is the source. The closing "&" in
  // the pattern makes sure that the id is exactly 7.
  expect(app.sent.find(({ name }) => name === copy)).toMatchObject({
    url: expect.stringMatching(/velmarket_id=90&wishlist_id=7&/),
    body: { itemsRequest: ['1'] },
  });
});

// Both cases send the same two requests. With a response, the read follows the success. Without
// one, the read is the check that list 7 is gone, and it isn't repeated.
test.each<[string, FakeResponses]>([
  ['', { 'DELETE wishlists/7': [200, { code: '0' }] }],
  [', even if the response gets lost', {}],
])('deletes a list after a confirmation%s', async (_, responses) => {
  const app = await openLists(responses);
  app.type('listSelected', '7');
  app.store.dispatch(removeList('7'));
  const [cancel, accept] = jest.mocked(Alert.alert).mock.lastCall?.[2] ?? [];
  // Cancelling must send nothing, so the first read is still the only request.
  cancel?.onPress?.();
  expect(app.names()).toEqual([READ]);
  app.responses[READ] = [200, { wishlists: [] }];
  accept?.onPress?.();
  // The button's handler doesn't return the promise of the deletion, so the test has to let it
  // finish here.
  await flushPromises();
  expect(app.names().slice(1)).toEqual(['DELETE wishlists/7', READ]);
  expect(app.lists()).toMatchObject({ dataList: [], listSelected: '-1', isLoadingList: false });
  // The confirmation was the only dialog.
  expect(app.dialogs()).toHaveLength(1);
});

test("removes a product from a list, even if the lists can't be refetched", async () => {
  const app = await openLists({ 'POST wishlists/items/remove': [200, { code: '0' }] });
  app.responses[READ] = [500];
  await app.store.dispatch(apiPostWishListItemsRemove('1'));
  // The item is taken out of the state directly and the count is corrected with it. The list
  // itself stays, even when empty.
  expect(app.lists().dataList).toMatchObject([{ name: 'Week', items: [], items_count: 0 }]);
});

test('finds reminders that were saved though the response got lost', async () => {
  const app = await openLists();
  app.type('optionSubscribeSelect', '7');
  app.type('optionDaySelected', '1');
  const subscribe = () => app.store.dispatch(apiPostWishListSubscribe('7', jest.fn()));
  await subscribe();
  expect([app.dialogs(), app.lists().optionDaySelected]).toEqual([[strings('error.networkError')], '1']);
  // The request is held back so that the lists can change while it is under way. The action sees
  // the old reminders before sending and the new ones when it checks afterwards.
  const respond = app.hold('POST wishlists/subscribe');
  const subscribing = subscribe();
  await flushPromises();
  app.responses[READ] = [200, { wishlists: [{ ...week, subscribed: '1' }] }];
  respond();
  await subscribing;
  // There is still just the one error from the first attempt, and the form has been reset because
  // the reminders turned out to be saved.
  expect([app.dialogs().length, app.lists().optionDaySelected]).toEqual([1, '0']);
});

test('keeps the typed text until it has been sent, and shows errors next to it', async () => {
  const app = await openLists({ 'POST wishlists/share': [400, { code: '-1', message: 'Nobody lives there' }] });
  const share = () => app.store.dispatch(apiPostWishListShare(jest.fn()));
  app.type('listSelected', '7');
  app.type('emailToShare', 'leo');
  await share();
  expect(app.lists().error).toMatchObject([{ key: 'emailToShare' }]);
  app.type('emailToShare', 'leo@example.com');
  await share();
  // The invalid address "leo" caused an error in the form but no dialog. The refusal is shown as
  // it is, because the refetched lists still contain list 7.
  expect(app.dialogs()).toEqual(['Nobody lives there']);
  expect(app.lists()).toMatchObject({ error: null, emailToShare: 'leo@example.com' });
  // The customer types the next address while the list is being sent to the first one.
  app.responses['POST wishlists/share'] = [200, { code: '0' }];
  const respond = app.hold('POST wishlists/share');
  const sharing = share();
  await flushPromises();
  app.type('emailToShare', 'eva@example.com');
  respond();
  await sharing;
  // Success clears the form only if it still holds the address that was sent.
  expect(app.lists().emailToShare).toBe('eva@example.com');
  await app.store.dispatch(apiPostWishListSubscribe('7', jest.fn()));
  expect(app.lists().error?.map(({ key }) => key)).toEqual(['optionDaySelected', 'optionSubscribeSelect']);
});
