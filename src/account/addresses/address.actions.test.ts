/*
 * Tests how addresses are saved and deleted when responses are lost, late or in conflict with
 * another device. The actions run against a fake backend, and the tests compare the requests,
 * dialogs and stored list with what should follow. `openForm` starts from one known address, and
 * many tests then change `responses` midway to simulate a change on the server. Where a save waits
 * for a dialog, the test keeps the promise, presses a button and only then awaits it.
 */
import { Alert } from 'react-native';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { strings } from '@/ui/texts';
import { setUserAccessToken } from '../session/user.state';
import { apiDelAddress, apiPostAddress, apiPutAddress, chooseProvince } from './address.actions';
import { type AddressState, setAddressDataItem } from './address.state';
import { apiGetAddresses } from './addresses.actions';
import type { Address } from './addresses.state';

const FETCH = 'GET customer/addresses';
const ADD = 'POST customer/addresses';
const CHANGE = 'PUT customer/addresses';
/**
 * The path ends with the id of `home`, so the two have to change together.
 */
const DELETE = 'DELETE customer/addresses/4';

/**
 * Serves both as the backend's address and as the content of the form. Tests for conflicts spread
 * it and change single fields.
 */
const home: Address = {
  address_id: 4,
  country_id: 'ES',
  firstname: 'Ana',
  lastname: 'Vega',
  street: 'Calle Mayor',
  number: '7',
  floor: '',
  door: '',
  city: 'Telde',
  postcode: '35200',
  region: '35',
  region_label: 'Las Palmas',
  telephone: '612345678',
  is_default_billing: false,
  is_default_shipping: true,
};
const offline = strings('error.networkError');

/** Opens the form with one of the customer's addresses. */
function openForm(first: FakeResponses = {}) {
  // The object is returned as well, so a test can replace or delete a response after the app has
  // started. A request without an entry counts as one that got no response.
  const responses: Record<string, FakeResponse> = { [FETCH]: [200, { addresses: [home] }], ...first };
  const app = createTestApp(responses, 'address');
  app.store.dispatch(setUserAccessToken('token'));
  // Besides filling in the form, this sets the starting point for finding out what the customer
  // has changed.
  app.store.dispatch(setAddressDataItem(home));
  return {
    ...app,
    responses,
    // Functions instead of values, because the store replaces its state: a value read here would
    // be outdated after the next dispatch.
    form: (): AddressState => app.store.getState().AddressReducer,
    /** The form's data as a new address. */
    draft: (): AddressState => ({ ...app.store.getState().AddressReducer, addressId: '' }),
    list: () => app.store.getState().AddressesReducer.data.map(({ address_id }) => address_id),
  };
}

/**
 * The buttons are the third argument of `Alert.alert`, and the last one confirms in these dialogs.
 * Without a dialog nothing is pressed.
 */
const pressLastButton = () => jest.mocked(Alert.alert).mock.lastCall?.[2]?.at(-1)?.onPress?.();

afterEach(() => jest.restoreAllMocks());

// Traces three clean-ups: ` Ana ` becomes `Ana`, `+34 612 34 56 78` becomes `612345678`, and
// province `38` gets its label from the configuration.
test('sends the selected province with its name, and removes spaces and country codes that autofill has added', async () => {
  const { store, form, sent } = openForm({ [CHANGE]: [200, { code: '0' }] });
  // The configuration has a numeric id, while the form and the request use the string `38`, so the
  // lookup must match both types.
  const available_regions = [{ region_id: 38, region_label: 'Santa Cruz de Tenerife' }];
  store.dispatch(getGlobalConfigSuccess({ available_regions }));
  store.dispatch(chooseProvince('38'));
  expect(await store.dispatch(apiPutAddress({ ...form(), name: ' Ana ', phone: '+34 612 34 56 78' }))).toBe('served');
  const province = { region: '38', region_label: 'Santa Cruz de Tenerife' };
  const address = { address_id: 4, firstname: 'Ana', telephone: '612345678', ...province };
  expect(sent.find(({ name }) => name === CHANGE)?.body).toMatchObject({ address });
});

// A changed phone doesn't touch the street and city from the other device, so the two changes are
// merged without a question. A changed number does conflict with a changed street, because the
// parts of the location belong together: after the confirmation, `Calle Mayor`, `9` and `Telde`
// are all sent from the form.
test('keeps what another device has changed in the address, but asks before it replaces the same fields', async () => {
  const { store, form, sent, dialogs, responses } = openForm({ [CHANGE]: [200, { code: '0' }] });
  const change = (fields: Partial<AddressState>) => store.dispatch(apiPutAddress({ ...form(), ...fields }));
  const addresses = () =>
    sent.flatMap(({ name, body }) => (name === CHANGE ? (body as { address: Address }).address : []));
  responses[FETCH] = [200, { addresses: [{ ...home, street: 'Calle Sol', city: 'Arucas' }] }];
  expect(await change({ phone: '699999999' })).toBe('served');
  expect(addresses()).toMatchObject([{ street: 'Calle Sol', number: '7', city: 'Arucas', telephone: '699999999' }]);

  // Loads the old address again, so the form once more lags behind the backend, which still
  // answers with `Calle Sol`.
  store.dispatch(setAddressDataItem(home));
  // Not awaited yet: the save is waiting for an answer to the dialog, so an `await` here would
  // never end.
  const saving = change({ number: '9' });
  await flushPromises();
  expect(dialogs()).toEqual([expect.stringContaining('Calle Sol, 7, 35200, Arucas')]);
  pressLastButton();
  expect(await saving).toBe('served');
  expect(addresses()[1]).toMatchObject({ street: 'Calle Mayor', number: '9', city: 'Telde' });
});

// The list is fetched before anything is changed. As the address is missing from it, the POST may
// go out only after the customer agrees.
test('offers to add an address again that was deleted on another device', async () => {
  const { store, form, names, dialogs } = openForm({ [FETCH]: [200, { addresses: [] }], [ADD]: [200, { code: '0' }] });
  const saving = store.dispatch(apiPutAddress(form()));
  await flushPromises();
  expect([names(), dialogs()]).toEqual([[FETCH], [strings('addresses.addAgain')]]);
  pressLastButton();
  expect([await saving, names()]).toEqual(['served', [FETCH, ADD]]);
});

// Both saves start before the first has a response. The second returns `undefined`, so its caller
// doesn't treat it as another success and close the form twice.
test('saves an address once after a double tap', async () => {
  const { store, draft, names } = openForm({ [ADD]: [200, { code: '0' }] });
  const form = draft();
  const saved = await Promise.all([1, 2].map(() => store.dispatch(apiPostAddress(form))));
  expect([saved, names()]).toEqual([['served', undefined], [ADD]]);
});

// The first attempt fails, but the fetched list is empty, so the address certainly wasn't saved
// and the next attempt may send it. In the second attempt the check fails too, which leaves the
// outcome unknown. The third therefore fetches first, finds the address and sends no POST.
test("doesn't send an address again if it was saved, but the response got lost", async () => {
  const { store, draft, names, dialogs, responses } = openForm({ [FETCH]: [200, { addresses: [] }] });
  expect(await store.dispatch(apiPostAddress(draft()))).toBeUndefined();
  expect([dialogs(), names()]).toEqual([[offline], [ADD, FETCH]]);

  delete responses[FETCH];
  expect(await store.dispatch(apiPostAddress(draft()))).toBeUndefined();
  responses[FETCH] = [200, { addresses: [home] }];
  expect(await store.dispatch(apiPostAddress(draft()))).toBe('served');
  expect(names()).toEqual([ADD, FETCH, ADD, FETCH, FETCH]);
});

// The default list already contains the same address under id 4. The draft has no id, so the match
// has to rest on the content.
test("doesn't send an address again if it was saved in spite of a server error", async () => {
  const { store, draft, names } = openForm({ [ADD]: [502, 'Bad gateway'] });
  expect(await store.dispatch(apiPostAddress(draft()))).toBe('served');
  expect(names()).toEqual([ADD, FETCH]);
});

// The columns are the case, the response to the deletion, the backend's list afterwards and the
// expected messages. The list decides, not the response: without a response, an empty list counts
// as success, and a list with `home` as a failure.
test.each([
  ['done', [200, { code: '0' }], [], []],
  ['done, without a response', undefined, [], []],
  ['not done, without a response', undefined, [home], [offline]],
  ['refused', [400, { code: '-1', message: 'Your only address' }], [home], ['Your only address']],
] as const)("shows the backend's list after a deletion that is %s", async (_, response, after, messages) => {
  // In the cases without a response this passes `undefined`, so `openForm` uses its default and
  // the DELETE stays unanswered.
  const { store, responses, list, dialogs } = openForm(response && { [DELETE]: response });
  await store.dispatch(apiGetAddresses());
  responses[FETCH] = [200, { addresses: after }];
  await store.dispatch(apiDelAddress(4));
  expect([list(), dialogs()]).toEqual([after.map(({ address_id }) => address_id), messages]);
});

// With no list to compare, the address stays on display, and the two failures lead to one message,
// not two.
test('shows an error if neither the deletion nor the check gets a response', async () => {
  const { store, responses, list, dialogs } = openForm();
  await store.dispatch(apiGetAddresses());
  delete responses[FETCH];
  await store.dispatch(apiDelAddress(4));
  expect([list(), dialogs()]).toEqual([[4], [offline]]);
});

// The first fetch starts before the deletion, but its response is released after it. The newer
// list has to win, or the deleted address would reappear.
test('ignores a stale list, which still contains the deleted address', async () => {
  const { store, responses, hold, list } = openForm({ [DELETE]: [200, { code: '0' }] });
  const respond = hold(FETCH);
  void store.dispatch(apiGetAddresses());
  await flushPromises();
  responses[FETCH] = [200, { addresses: [] }];
  await store.dispatch(apiDelAddress(4));
  respond();
  await flushPromises();
  expect(list()).toEqual([]);
});

// The empty token logs the customer out while the deletion is pending. Afterwards no list may be
// fetched, as the sole DELETE in `names()` shows, and no dialog may appear.
test('shows nothing about a deletion if the customer logs out before the response', async () => {
  const { store, hold, names, dialogs } = openForm({ [DELETE]: [200, { code: '0' }], [FETCH]: [401] });
  const respond = hold(DELETE);
  void store.dispatch(apiDelAddress(4));
  await flushPromises();
  store.dispatch(setUserAccessToken(''));
  respond();
  await flushPromises();
  expect([names(), dialogs()]).toEqual([[DELETE], []]);
});
