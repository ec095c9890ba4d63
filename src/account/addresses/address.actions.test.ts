import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { strings } from '@/ui/texts';
import { setUserAccessToken } from '../session/user.state';
import { apiDelAddress, apiPostAddress, apiPutAddress, chooseProvince } from './address.actions';
import { type AddressState, setAddressDataItem } from './address.state';
import { apiGetAddresses } from './addresses.actions';
import type { Address } from './addresses.state';

const READ = 'GET customer/addresses';
const ADD = 'POST customer/addresses';
const CHANGE = 'PUT customer/addresses';
const DELETE = 'DELETE customer/addresses/4';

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
const lost = strings('error.networkError');

/** A customer's address in the form. */
function openForm(first: Answers = {}) {
  const answers: Record<string, Answers[string]> = { [READ]: [200, { addresses: [home] }], ...first };
  const app = openApp(answers, 'address');
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setAddressDataItem(home));
  return {
    ...app,
    answers,
    form: (): AddressState => app.store.getState().AddressReducer,
    /** The same as a new one. */
    draft: (): AddressState => ({ ...app.store.getState().AddressReducer, addressId: '' }),
    list: () => app.store.getState().AddressesReducer.data.map(({ address_id }) => address_id),
  };
}

afterEach(() => jest.restoreAllMocks());

test("another province goes out with its own name, and what autofill brings in the backend's way", async () => {
  const { store, form, sent } = openForm({ [CHANGE]: [200, { code: '0' }] });
  const available_regions = [{ region_id: 38, region_label: 'Santa Cruz de Tenerife' }];
  store.dispatch(getGlobalConfigSuccess({ available_regions }));
  store.dispatch(chooseProvince('38'));
  expect(await store.dispatch(apiPutAddress({ ...form(), name: ' Ana ', phone: '+34 612 34 56 78' }))).toBe('served');
  const province = { region: '38', region_label: 'Santa Cruz de Tenerife' };
  const address = { address_id: 4, firstname: 'Ana', telephone: '612345678', ...province };
  expect(sent[0]?.body).toMatchObject({ address });
});

test('an address is saved once, however often the customer taps', async () => {
  const { store, draft, names } = openForm({ [ADD]: [200, { code: '0' }] });
  const form = draft();
  const saved = await Promise.all([1, 2].map(() => store.dispatch(apiPostAddress(form))));
  expect([saved, names()]).toEqual([['served', undefined], [ADD]]);
});

test('an address whose answer was lost is not sent again when it is there', async () => {
  const { store, draft, names, told, answers } = openForm({ [READ]: [200, { addresses: [] }] });
  expect(await store.dispatch(apiPostAddress(draft()))).toBeUndefined();
  expect([told(), names()]).toEqual([[lost], [ADD, READ]]);

  delete answers[READ];
  expect(await store.dispatch(apiPostAddress(draft()))).toBeUndefined();
  answers[READ] = [200, { addresses: [home] }];
  expect(await store.dispatch(apiPostAddress(draft()))).toBe('served');
  expect(names()).toEqual([ADD, READ, ADD, READ, READ]);
});

test('an address that was saved behind an error page is not sent again', async () => {
  const { store, draft, names } = openForm({ [ADD]: [502, 'Bad gateway'] });
  expect(await store.dispatch(apiPostAddress(draft()))).toBe('served');
  expect(names()).toEqual([ADD, READ]);
});

test.each([
  ['done', [200, { code: '0' }], [], []],
  ['done, without an answer', undefined, [], []],
  ['not done, without an answer', undefined, [home], [lost]],
  ['refused', [400, { code: '-1', message: 'Your only address' }], [home], ['Your only address']],
] as const)('a deletion that is %s leaves the list as the backend has it', async (_, answer, after, words) => {
  const { store, answers, list, told } = openForm(answer && { [DELETE]: answer });
  await store.dispatch(apiGetAddresses());
  answers[READ] = [200, { addresses: after }];
  await store.dispatch(apiDelAddress(4));
  expect([list(), told()]).toEqual([after.map(({ address_id }) => address_id), words]);
});

test('a deletion without any connection is told, wherever in the list the address stands', async () => {
  const { store, answers, list, told } = openForm();
  await store.dispatch(apiGetAddresses());
  delete answers[READ];
  await store.dispatch(apiDelAddress(4));
  expect([list(), told()]).toEqual([[4], [lost]]);
});

test('a list that was asked for before a deletion does not bring the address back', async () => {
  const { store, answers, hold, list } = openForm({ [DELETE]: [200, { code: '0' }] });
  const answerEarlier = hold(READ);
  void store.dispatch(apiGetAddresses());
  await flushPromises();
  answers[READ] = [200, { addresses: [] }];
  await store.dispatch(apiDelAddress(4));
  answerEarlier();
  await flushPromises();
  expect(list()).toEqual([]);
});

test('who logs out while an address is being deleted hears no more of it', async () => {
  const { store, hold, names, told } = openForm({ [DELETE]: [200, { code: '0' }], [READ]: [401] });
  const answer = hold(DELETE);
  void store.dispatch(apiDelAddress(4));
  await flushPromises();
  store.dispatch(setUserAccessToken(''));
  answer();
  await flushPromises();
  expect([names(), told()]).toEqual([[DELETE], []]);
});
