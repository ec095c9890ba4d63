import { setPushIds } from '@/app/configuration/app.state';
import { setCartInfo } from '@/catalog/cart/cart.state';
import { setIdInterval } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { createTestApp, flushPromises } from '@/api/backend.fake';
import { analyticsLog } from '@/platform/analytics';
import { setUserExtraInfoState } from './extraInfo.state';
import { setUserLogout } from './user.actions';
import { setUserAccessToken, setUserDataProps } from './user.state';

afterEach(() => jest.restoreAllMocks());

test.each([
  ['succeeds', { 'POST customer/pushnotification': [200] }],
  ['is refused', { 'POST customer/pushnotification': [400, { code: '-1', message: 'No' }] }],
  ['gets no response', {}],
] as const)(
  "a logout clears the customer's data and keeps the store, also if the push registration %s",
  async (_, responses) => {
    const { store, sent, opened, dialogs } = createTestApp(responses);
    let ticks = 0;
    store.dispatch(setPushIds({ phoneId: 'phone', tokenPush: 'push' }));
    store.dispatch(setUserAccessToken('token'));
    store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'west' }));
    store.dispatch(setUserExtraInfoState({ prop: 'dni', value: '12345678Z' }));
    store.dispatch(setCartInfo({ items: [], total_items_qty: 3 }));
    store.dispatch(setIdInterval(setInterval(() => void (ticks += 1), 1).unref()));

    store.dispatch(setUserLogout());
    expect(opened).toEqual([['drawer', expect.objectContaining({ type: 'reset' })]]);
    expect(store.getState()).toMatchObject({
      UserReducer: { accessToken: '', storeCode: 'west' },
      UserExtraInfoReducer: { dni: '' },
      CartReducer: { cart: null },
      AppReducer: { tokenPush: 'push' },
    });

    await flushPromises();
    expect(ticks).toBe(0);
    expect(sent).toMatchObject([
      {
        name: 'POST customer/pushnotification',
        body: { pushNotificationRequest: { phone_id: 'phone', token: 'push' } },
      },
    ]);
    expect(sent[0]?.token).not.toContain('token');
    expect(analyticsLog).toContainEqual(['endIdentity']);
    expect(dialogs()).toEqual([]);
  },
);
