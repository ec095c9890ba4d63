import { setBeaconsDataProps } from '@/instore/presence/beacons.state';
import { chooseCurrentShop } from '@/instore/shops/currentShop.actions';
import { getShopSuccess } from '@/instore/shops/shop.state';
import { setCurrentShop } from '@/instore/shops/shopHome.state';
import { strings } from '@/ui/texts';
import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
import {
  apiGetCustomerExtraInfo,
  apiPutCustomerExtraInfo,
  checkShowModalPolitics,
  setUserExtraInfoLocation,
} from './extraInfo.actions';
import { setUserExtraInfoState } from './extraInfo.state';
import { setUserLogout } from './user.actions';
import { setUserAccessToken, setUserDataProps } from './user.state';

const READ = 'GET customer/extrainfo';
const WRITE = 'PUT customer/extrainfo';
const OFFLINE = strings('error.networkError');
const accepted = { accept_politics: true, store_code: 'west' };

function openAsCustomer(answers: Answers, scene?: Parameters<typeof openApp>[1]) {
  const app = openApp(answers, scene);
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'west' }));
  app.store.dispatch(setUserDataProps({ prop: 'postalCode', value: '35001' }));
  return app;
}

type App = ReturnType<typeof openAsCustomer>;
const read = ({ store }: App) => store.dispatch(apiGetCustomerExtraInfo(store.getState().UserReducer));

afterEach(() => jest.restoreAllMocks());

describe('reading the preferences', () => {
  test.each([
    ['answers', [200, { code: '-6', message: 'Two products left your cart' }], ['Two products left your cart']],
    ['refuses', [400, { code: '-1', message: 'No cart' }], []],
    ['fails', [500], []],
    ['is out of reach', undefined, []],
  ] as const)('a new store checks the cart, then loads its configuration: the check %s', async (_, cart, told) => {
    const app = openAsCustomer({
      [READ]: [200, { ...accepted, store_code: 'east', buying_for_postcode: '35200' }],
      ...(cart && { 'GET customer/cart/modifications': cart }),
      'GET config/info': [200, { corrivela_postcode: 'of the new store' }],
    });
    await read(app);
    await flushPromises();
    expect(app.store.getState()).toMatchObject({
      UserReducer: { storeCode: 'east', oldStoreCode: 'west', postalCode: '35200', matched: true },
      AppReducer: { corrivelaPostcode: 'of the new store' },
    });
    const loads = app.names().filter((name) => name !== 'GET cart');
    expect(loads).toEqual([READ, 'GET customer/cart/modifications', 'GET config/info']);
    expect(app.sent[1]?.address).toContain('/rest/east/app/V1/customer/cart/modifications?old_store_code=west&');
    expect(app.told()).toEqual(told);
  });

  test.each([
    ['the same store', [200, { code: '0', store_code: 'west' }], false],
    ['no store', [200, { code: '0', store_code: '', buying_for_postcode: '' }], false],
    ['a refusal', [200, { code: '-1', message: 'Not now', store_code: 'east' }], true],
    ['an error', [400, { store_code: 'east' }], true],
    ['nothing', undefined, true],
  ] as const)('the store stays when the backend answers %s', async (_, answer, matched) => {
    const app = openAsCustomer(answer ? { [READ]: answer } : {});
    app.store.dispatch(setUserDataProps({ prop: 'matched', value: true }));
    await read(app);
    expect(app.names()).toEqual([READ]);
    expect(app.told()).toEqual([]);
    expect(app.store.getState()).toMatchObject({
      UserReducer: { storeCode: 'west', oldStoreCode: '', postalCode: '35001', matched },
      UserExtraInfoReducer: { isLoading: false },
    });
  });

  test('an answer that comes after the logout changes nothing', async () => {
    const app = openAsCustomer({ [READ]: [200, { store_code: 'east', dni: '12345678Z' }] });
    const reading = read(app);
    app.store.dispatch(setUserLogout());
    const { UserReducer, UserExtraInfoReducer } = app.store.getState();
    await reading;
    expect(app.store.getState()).toMatchObject({ UserReducer, UserExtraInfoReducer });
  });

  test.each([
    ['7', 'Second'],
    ['8', undefined],
    [undefined, undefined],
  ])("the customer's shop is the last with the code %s", async (code, name) => {
    const app = openAsCustomer({ [READ]: [200, { ...accepted, w540_store_code: code }] });
    const shops = [
      { id: '1', name: 'First', offline_store_code: '7' },
      { id: '2', name: 'Second', offline_store_code: '7' },
      { id: '3', name: 'Without the service' },
    ];
    app.store.dispatch(getShopSuccess(shops));
    app.store.dispatch(setCurrentShop({ id: '9', name: 'Before' }));
    await read(app);
    expect(app.store.getState().ShopHomeReducer.shop?.name).toBe(name);
  });

  test.each([
    ['enters a shop while the account is read', false],
    ['has scanned the code of a shop before', true],
  ])('who %s stays in it', async (_, hasScanned) => {
    const app = openAsCustomer({ [READ]: [200, { ...accepted, w540_store_code: '7' }], [WRITE]: [200, { code: '0' }] });
    const shops = ['7', '8'].map((code) => ({ id: code, name: '', offline_store_code: code }));
    app.store.dispatch(getShopSuccess(shops));
    app.store.dispatch(setBeaconsDataProps({ prop: 'userIsLocalized', value: hasScanned }));
    const enter = () => app.store.dispatch(chooseCurrentShop(shops[1] ?? null));
    if (hasScanned) enter();
    const reading = read(app);
    if (!hasScanned) enter();
    await reading;
    const { ShopHomeReducer, UserExtraInfoReducer } = app.store.getState();
    expect([ShopHomeReducer.shop?.id, UserExtraInfoReducer.w540StoreCode]).toEqual(['8', '8']);
  });

  test('an answer that says nothing of the shop leaves the one that was chosen', async () => {
    const app = openAsCustomer({ [READ]: [200, accepted], [WRITE]: [200, { code: '0' }] });
    const shop = { id: '7', name: 'Triana', offline_store_code: '7' };
    app.store.dispatch(getShopSuccess([shop]));
    app.store.dispatch(chooseCurrentShop(shop));
    await read(app);
    expect(app.store.getState().ShopHomeReducer.shop?.name).toBe('Triana');
  });
});

/** Accepts in the light box that was opened last. */
async function accept({ opened }: App) {
  const params: { callbackSuccess?: () => void } = opened.at(-1)?.[1] ?? {};
  params.callbackSuccess?.();
  await flushPromises();
}

describe('the privacy policy', () => {
  const unread: Answers = { [READ]: [200, { store_code: 'west', accept_politics: false }] };

  test('is asked for until it is accepted', async () => {
    const answers = { ...unread };
    const app = openAsCustomer(answers);
    await read(app);
    expect(app.opened).toEqual([['lightBoxRGPD', expect.objectContaining({ typeRGPD: 'accept_politics' })]]);

    await accept(app);
    expect(app.told()).toEqual([OFFLINE]);
    expect(app.opened).toHaveLength(2);

    Object.assign(answers, { [WRITE]: [200, { code: '0' }] });
    await accept(app);
    expect(app.sent.at(-1)?.body).toMatchObject({ customerInfo: { accept_politics: true, accept_wifi: null } });
    app.store.dispatch(checkShowModalPolitics());
    expect(app.opened).toHaveLength(2);
    expect(app.told()).toEqual([OFFLINE]);
  });

  test.each(['app', 'lightBoxRGPD'] as const)('is not asked for over the scene %s', async (scene) => {
    const app = openAsCustomer(unread, scene);
    await read(app);
    expect(app.opened).toEqual([]);
  });

  test('is not asked for before the backend has said whether it was accepted', () => {
    const { store, opened } = openAsCustomer({});
    store.dispatch(checkShowModalPolitics());
    expect(opened).toEqual([]);
  });

  test('is not asked of a guest', () => {
    const { store, opened } = openApp({});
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
  ] as const)('on %s the answer %j with %j says %j; the next step runs %s', async (scene, answer, how, told, runs) => {
    const app = openAsCustomer({ [WRITE]: answer }, scene);
    const next = jest.fn();
    await app.store.dispatch(apiPutCustomerExtraInfo({ criteriaValue: '2', ...how }, next));
    expect(app.told()).toEqual(told);
    expect(next).not.toHaveBeenCalled();
    app.pressButton();
    expect(next).toHaveBeenCalledTimes(runs === 'never' ? 0 : 1);
  });

  const WENT_WRONG = 'Wow!, something has not gone as expected, please try again.';

  test.each([
    ['refuses', [200, { code: '-1', message: 'Not allowed' }], ['Not allowed']],
    ["can't read", [400, { code: '-7', message: 'E42' }], [WENT_WRONG]],
    ['never gets', undefined, [OFFLINE]],
  ] as const)('a change that the backend %s: its own values come back', async (_, answer, told) => {
    const app = openAsCustomer({
      [READ]: [200, { ...accepted, receive_newsletter: '0' }],
      ...(answer && { [WRITE]: answer }),
    });
    app.store.dispatch(setUserExtraInfoState({ prop: 'newsletters', value: true }));
    const next = jest.fn();
    await app.store.dispatch(apiPutCustomerExtraInfo({ newsletters: true }, next));
    expect(app.told()).toEqual(told);
    expect(app.store.getState().UserExtraInfoReducer).toMatchObject({ newsletters: false, isLoading: false });
    app.pressButton();
    expect(next).not.toHaveBeenCalled();
  });

  test('a change that the phone itself has sent twice is told as done', async () => {
    const account = { ...accepted, receive_offers: '1', customer_telephone: '612345678', customer_island: 3 };
    const app = openAsCustomer({
      [READ]: [200, account],
      [WRITE]: [400, { code: '-1', message: 'Nothing to change' }],
    });
    const change = { offers: true, phone: '612 34 56 78', idIslandSelect: '3', corrivelaRealPostcode: '-' };
    await expect(app.store.dispatch(apiPutCustomerExtraInfo(change))).resolves.toBe(true);
    expect(app.told()).toEqual(['The data was updated successfully']);
  });

  test('a consent is sent to the account, and a guest gives it to the device alone', async () => {
    const customer = openAsCustomer({ [WRITE]: saved });
    await customer.store.dispatch(setUserExtraInfoLocation());
    expect(customer.sent).toMatchObject([{ name: WRITE, body: { customerInfo: { accept_location: true } } }]);
    expect(customer.told()).toEqual([]);

    const guest = openApp({});
    await guest.store.dispatch(setUserExtraInfoLocation());
    expect(guest.sent).toEqual([]);
    expect(guest.store.getState().UserExtraInfoReducer.acceptLocation).toBe(true);
  });

  test('a consent stays given when the account says what it knew before', async () => {
    const app = openAsCustomer({ [READ]: [200, { ...accepted, accept_location: false }], [WRITE]: saved });
    const answer = app.hold(WRITE);
    const given = app.store.dispatch(setUserExtraInfoLocation());
    await read(app);
    answer();
    await given;
    expect(app.store.getState().UserExtraInfoReducer.acceptLocation).toBe(true);
  });
});
