import { setBeaconsDataProps } from '@/instore/presence/beacons.state';
import { saveCurrentShop } from '@/instore/shops/currentShop.actions';
import { getShopSuccess } from '@/instore/shops/shop.state';
import { setCurrentShop } from '@/instore/shops/shopHome.state';
import { strings } from '@/ui/texts';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import {
  apiGetCustomerExtraInfo,
  apiPutCustomerExtraInfo,
  checkShowModalPolitics,
  fetchAndCheckExtraInfo,
  setUserExtraInfoLocation,
} from './extraInfo.actions';
import { setUserExtraInfoState } from './extraInfo.state';
import { setUserLogout } from './user.actions';
import { setUserAccessToken, setUserDataProps } from './user.state';

const FETCH = 'GET customer/extrainfo';
const SAVE = 'PUT customer/extrainfo';
const OFFLINE = strings('error.networkError');
const accepted = { accept_politics: true, store_code: 'west' };

function openAsCustomer(responses: FakeResponses, scene?: Parameters<typeof createTestApp>[1]) {
  const app = createTestApp(responses, scene);
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'west' }));
  app.store.dispatch(setUserDataProps({ prop: 'postalCode', value: '35001' }));
  return app;
}

type App = ReturnType<typeof openAsCustomer>;
const fetchInfo = ({ store }: App) => store.dispatch(apiGetCustomerExtraInfo(store.getState().UserReducer));

afterEach(() => jest.restoreAllMocks());

describe('fetching the preferences', () => {
  test.each([
    ['succeeds', [200, { code: '-6', message: 'Two products left your cart' }], ['Two products left your cart']],
    ['is refused', [400, { code: '-1', message: 'No cart' }], []],
    ['fails', [500], []],
    ['gets no response', undefined, []],
  ] as const)(
    "moves to the account's store, and loads its configuration after the check of the cart, even if the check %s",
    async (_, cart, messages) => {
      const app = openAsCustomer({
        [FETCH]: [200, { ...accepted, store_code: 'east', buying_for_postcode: '35200' }],
        ...(cart && { 'GET customer/cart/modifications': cart }),
        'GET config/info': [200, { corrivela_postcode: 'of the new store' }],
      });
      await fetchInfo(app);
      await flushPromises();
      expect(app.store.getState()).toMatchObject({
        UserReducer: { storeCode: 'east', oldStoreCode: 'west', postalCode: '35200', matched: true },
        AppReducer: { corrivelaPostcode: 'of the new store' },
      });
      const loads = app.names().filter((name) => name !== 'GET cart');
      expect(loads).toEqual([FETCH, 'GET customer/cart/modifications', 'GET config/info']);
      expect(app.sent[1]?.url).toContain('/rest/east/app/V1/customer/cart/modifications?old_store_code=west&');
      expect(app.dialogs()).toEqual(messages);
    },
  );

  test.each([
    ['the same store', [200, { code: '0', store_code: 'west' }], false],
    ['no store', [200, { code: '0', store_code: '', buying_for_postcode: '' }], false],
    ['a refusal', [200, { code: '-1', message: 'Not now', store_code: 'east' }], true],
    ['an error', [400, { store_code: 'east' }], true],
    ['no response', undefined, true],
  ] as const)('keeps the store if the backend responds with %s', async (_, response, matched) => {
    const app = openAsCustomer(response ? { [FETCH]: response } : {});
    app.store.dispatch(setUserDataProps({ prop: 'matched', value: true }));
    await fetchInfo(app);
    expect(app.names()).toEqual([FETCH]);
    expect(app.dialogs()).toEqual([]);
    expect(app.store.getState()).toMatchObject({
      UserReducer: { storeCode: 'west', oldStoreCode: '', postalCode: '35001', matched },
      UserExtraInfoReducer: { isLoading: false },
    });
  });

  test('ignores a stale response after the logout', async () => {
    const app = openAsCustomer({ [FETCH]: [200, { store_code: 'east', dni: '12345678Z' }] });
    const pending = fetchInfo(app);
    app.store.dispatch(setUserLogout());
    const { UserReducer, UserExtraInfoReducer } = app.store.getState();
    await pending;
    expect(app.store.getState()).toMatchObject({ UserReducer, UserExtraInfoReducer });
  });

  test.each([
    ['7', 'Second'],
    ['8', undefined],
    [undefined, undefined],
  ])('selects the last shop of the list with the code %s, or none', async (code, name) => {
    const app = openAsCustomer({ [FETCH]: [200, { ...accepted, w540_store_code: code }] });
    const shops = [
      { id: '1', name: 'First', offline_store_code: '7' },
      { id: '2', name: 'Second', offline_store_code: '7' },
      { id: '3', name: 'Without the service' },
    ];
    app.store.dispatch(getShopSuccess(shops));
    app.store.dispatch(setCurrentShop({ id: '9', name: 'Before' }));
    await fetchInfo(app);
    expect(app.store.getState().ShopHomeReducer.shop?.name).toBe(name);
  });

  test.each([
    ['while the request was pending', false],
    ['before, by scanning its code', true],
  ])('keeps the shop that the customer has chosen %s', async (_, hasScanned) => {
    const app = openAsCustomer({ [FETCH]: [200, { ...accepted, w540_store_code: '7' }], [SAVE]: [200, { code: '0' }] });
    const shops = ['7', '8'].map((code) => ({ id: code, name: '', offline_store_code: code }));
    app.store.dispatch(getShopSuccess(shops));
    app.store.dispatch(setBeaconsDataProps({ prop: 'userIsLocalized', value: hasScanned }));
    const enter = () => app.store.dispatch(saveCurrentShop(shops[1] ?? null));
    if (hasScanned) enter();
    const pending = fetchInfo(app);
    if (!hasScanned) enter();
    await pending;
    const { ShopHomeReducer, UserExtraInfoReducer } = app.store.getState();
    expect([ShopHomeReducer.shop?.id, UserExtraInfoReducer.w540StoreCode]).toEqual(['8', '8']);
  });

  test('keeps the last chosen shop if the app checks whether an earlier one was saved', async () => {
    const app = openAsCustomer({ [FETCH]: [200, { ...accepted, w540_store_code: '7' }] });
    const shops = ['7', '8'].map((code) => ({ id: code, name: '', offline_store_code: code }));
    app.store.dispatch(getShopSuccess(shops));
    app.store.dispatch(saveCurrentShop(shops[1] ?? null));
    await app.store.dispatch(fetchAndCheckExtraInfo({ w540_store_code: '7' }));
    expect(app.store.getState().ShopHomeReducer.shop?.id).toBe('8');
  });

  test('keeps the chosen shop if the response contains none', async () => {
    const app = openAsCustomer({ [FETCH]: [200, accepted], [SAVE]: [200, { code: '0' }] });
    const shop = { id: '7', name: 'Triana', offline_store_code: '7' };
    app.store.dispatch(getShopSuccess([shop]));
    app.store.dispatch(saveCurrentShop(shop));
    await fetchInfo(app);
    expect(app.store.getState().ShopHomeReducer.shop?.name).toBe('Triana');
  });
});

/** Accepts the light box that was opened last. */
async function accept({ opened }: App) {
  const params: { callbackSuccess?: () => void } = opened.at(-1)?.[1] ?? {};
  params.callbackSuccess?.();
  await flushPromises();
}

describe('the question about the privacy policy', () => {
  const unread: FakeResponses = { [FETCH]: [200, { store_code: 'west', accept_politics: false }] };

  test('opens again until the consent has been saved', async () => {
    const responses = { ...unread };
    const app = openAsCustomer(responses);
    await fetchInfo(app);
    expect(app.opened).toEqual([['lightBoxRGPD', expect.objectContaining({ typeRGPD: 'accept_politics' })]]);

    await accept(app);
    expect(app.dialogs()).toEqual([OFFLINE]);
    expect(app.opened).toHaveLength(2);

    Object.assign(responses, { [SAVE]: [200, { code: '0' }] });
    await accept(app);
    expect(app.sent.at(-1)?.body).toMatchObject({ customerInfo: { accept_politics: true, accept_wifi: null } });
    app.store.dispatch(checkShowModalPolitics());
    expect(app.opened).toHaveLength(2);
    expect(app.dialogs()).toEqual([OFFLINE]);
  });

  test.each(['app', 'lightBoxRGPD', 'cmsFullScreen'] as const)("doesn't open above the scene %s", async (scene) => {
    const app = openAsCustomer(unread, scene);
    await fetchInfo(app);
    expect(app.opened).toEqual([]);
  });

  test("doesn't open before the account's consents are loaded", () => {
    const { store, opened } = openAsCustomer({});
    store.dispatch(checkShowModalPolitics());
    expect(opened).toEqual([]);
  });

  test("doesn't open for guests", () => {
    const { store, opened } = createTestApp({});
    store.dispatch(checkShowModalPolitics());
    expect(opened).toEqual([]);
  });
});

describe('saving preferences', () => {
  const DONE = 'Product replace criteria updated successfully';
  const saved = [200, { code: '0', message: 'Saved' }] as const;

  test.each([
    ['shop', saved, {}, ['Saved'], 'after the button'],
    ['shop', [200, { code: '0' }], {}, [DONE], 'after the button'],
    ['shop', saved, { hideAlert: true }, [], 'never'],
    ['home', saved, {}, [], 'never'],
    ['checkout', saved, {}, [], 'never'],
  ] as const)(
    'on the scene %s, the response %j with the options %j shows %j; the next step runs %s',
    async (scene, response, how, messages, runs) => {
      const app = openAsCustomer({ [SAVE]: response }, scene);
      const next = jest.fn();
      await app.store.dispatch(apiPutCustomerExtraInfo({ criteriaValue: '2', ...how }, next));
      expect(app.dialogs()).toEqual(messages);
      expect(next).not.toHaveBeenCalled();
      app.pressButton();
      expect(next).toHaveBeenCalledTimes(runs === 'never' ? 0 : 1);
    },
  );

  const WENT_WRONG = 'Wow!, something has not gone as expected, please try again.';

  test.each([
    ['refuses', [200, { code: '-1', message: 'Not allowed' }], ['Not allowed']],
    ["can't process", [400, { code: '-7', message: 'E42' }], [WENT_WRONG]],
    ['never receives', undefined, [OFFLINE]],
  ] as const)("restores the account's values if the backend %s the change", async (_, response, messages) => {
    const app = openAsCustomer({
      [FETCH]: [200, { ...accepted, receive_newsletter: '0' }],
      ...(response && { [SAVE]: response }),
    });
    app.store.dispatch(setUserExtraInfoState({ prop: 'newsletters', value: true }));
    const next = jest.fn();
    await app.store.dispatch(apiPutCustomerExtraInfo({ newsletters: true }, next));
    expect(app.dialogs()).toEqual(messages);
    expect(app.store.getState().UserExtraInfoReducer).toMatchObject({ newsletters: false, isLoading: false });
    app.pressButton();
    expect(next).not.toHaveBeenCalled();
  });

  test("reports a change as done if the backend refuses only the phone's automatic retry", async () => {
    const account = { ...accepted, receive_offers: '1', customer_telephone: '612345678', customer_island: 3 };
    const app = openAsCustomer({
      [FETCH]: [200, account],
      [SAVE]: [400, { code: '-1', message: 'Nothing to change' }],
    });
    const change = { offers: true, phone: '612 34 56 78', idIslandSelect: '3', corrivelaRealPostcode: '-' };
    await expect(app.store.dispatch(apiPutCustomerExtraInfo(change))).resolves.toBe(true);
    expect(app.dialogs()).toEqual(['The data was updated successfully']);
  });

  test("saves a customer's consent in the account, and a guest's on the device only", async () => {
    const customer = openAsCustomer({ [SAVE]: saved });
    await customer.store.dispatch(setUserExtraInfoLocation());
    expect(customer.sent).toMatchObject([{ name: SAVE, body: { customerInfo: { accept_location: true } } }]);
    expect(customer.dialogs()).toEqual([]);

    const guest = createTestApp({});
    await guest.store.dispatch(setUserExtraInfoLocation());
    expect(guest.sent).toEqual([]);
    expect(guest.store.getState().UserExtraInfoReducer.acceptLocation).toBe(true);
  });

  test("keeps a new consent if a stale response doesn't contain it", async () => {
    const app = openAsCustomer({ [FETCH]: [200, { ...accepted, accept_location: false }], [SAVE]: saved });
    const respond = app.hold(SAVE);
    const given = app.store.dispatch(setUserExtraInfoLocation());
    await fetchInfo(app);
    respond();
    await given;
    expect(app.store.getState().UserExtraInfoReducer.acceptLocation).toBe(true);
  });
});
