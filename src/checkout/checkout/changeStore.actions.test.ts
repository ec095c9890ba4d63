import { Alert } from 'react-native';
import { setUserLogout } from '@/account/session/user.actions';
import { setStoreSelection, setUserAccessToken } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { offerStoreChange } from './changeStore.actions';
import { setCheckoutState } from './checkout.state';

afterEach(() => jest.restoreAllMocks());

function open(responses: FakeResponses, scene: 'cart' | 'checkout' = 'checkout') {
  const app = createTestApp(responses, scene);
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(
    setStoreSelection({
      storeCodeId: '',
      storeDescription: '',
      shopCodeId: '',
      matched: true,
      storeCode: 'near',
      postalCode: '35002',
    }),
  );
  dispatch(setCheckoutState({ prop: 'addressSelected', value: '0' }));
  dispatch(setCheckoutState({ prop: 'postalCode', value: '38001' }));
  return { ...app, user: () => getState().UserReducer };
}

test.each([
  ['was saved', '38001', 'far'],
  ['was not saved', '35002', 'near'],
])(
  "if a store change %s and its response is lost, the app uses the account's store",
  async (_, postalCode, storeCode) => {
    const account = { accept_politics: true, buying_for_postcode: postalCode, store_code: storeCode };
    const { store, user } = open({ 'GET customer/extrainfo': [200, account] });
    void store.dispatch(offerStoreChange('Another store'));
    jest.mocked(Alert.alert).mock.lastCall?.[2]?.[1]?.onPress?.();
    await flushPromises();
    expect(user()).toMatchObject({ postalCode, storeCode });
  },
);

test("keeps the customer's postal code if another store sends an order to a pickup point", async () => {
  const { store, sent } = open({});
  store.dispatch(setCheckoutState({ prop: 'shippingMethod', value: 'pickuppoint' }));
  void store.dispatch(offerStoreChange('Another store'));
  jest.mocked(Alert.alert).mock.lastCall?.[2]?.[1]?.onPress?.();
  await flushPromises();
  expect(sent[0]?.body).toMatchObject({ deliveryZone: { postcode: '35002' } });
});

test('stops changing the store if the customer logs out', async () => {
  const responses: FakeResponses = { 'POST customer/deliveryzone': [200, { code: '0', message: 'far' }] };
  const { store, hold, names } = open(responses);
  const respond = hold('GET customer/extrainfo');
  void store.dispatch(offerStoreChange('Another store'));
  jest.mocked(Alert.alert).mock.lastCall?.[2]?.[1]?.onPress?.();
  await flushPromises();
  store.dispatch(setUserLogout());
  respond();
  await flushPromises();
  expect(names()).toEqual(['POST customer/deliveryzone', 'GET customer/extrainfo']);
});

test("doesn't offer another store after the checkout was left", async () => {
  const { store, dialogs } = open({}, 'cart');
  await store.dispatch(offerStoreChange('Another store'));
  expect(dialogs()).toEqual([]);
});
