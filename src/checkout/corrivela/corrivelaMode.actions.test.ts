/*
 * Runs openCorrivela and exitOfCorrivela on a Redux store with a fake backend, and checks which
 * postal code, store and way back the customer ends up with. A test builds its app with open,
 * dispatches one of the two actions and answers the dialog with accept. Both actions resolve once
 * the dialog is open, and accepting only starts the change of the store, so a test must flush
 * promises before it reads the result.
 */
import { Alert } from 'react-native';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setUserAccessToken, setUserDataProps } from '@/account/session/user.state';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess } from '@/app/configuration/app.state';
import { loadHomeScreen } from '@/catalog/home/home.actions';
import { strings } from '@/ui/texts';
import { exitOfCorrivela, openCorrivela } from './corrivelaMode.actions';

/**
 * The restricted mode has the postal code 35999. Customers whose own postal code is unknown return
 * to 35002.
 */
const config = {
  corrivela_postcode: '35999',
  corrivela_exit_postcode: '35002',
  corrivela_cart_message: 'Enter?',
  corrivela_exit_message: 'Leave?',
};

const ZONE = 'GET config/deliveryzone';
const zone = (postcode: string) => ({ id: '7', store_code: `store ${postcode}`, postcode, pickup_shop_id: '101' });
const served = (postcode: string) => [200, { matched: true, delivery_zones: [zone(postcode)] }] as const;

/** Returns the postal code whose zone was requested. */
const asked = (sent: readonly { name: string; url: string }[]) =>
  new URL(sent.find(({ name }) => name === ZONE)?.url ?? '').searchParams.get('postcode');

/**
 * Alert.alert takes the buttons as its third argument, with accept after cancel, hence the indexes
 * 2 and 1.
 */
const accept = () => jest.mocked(Alert.alert).mock.lastCall?.[2]?.[1]?.onPress?.();

const check = (postcode: string, valid_postcode: boolean): FakeResponses => ({
  [`GET corrivela/check/${postcode}`]: [200, { valid_postcode }],
});

function open(postalCode: string, responses: FakeResponses) {
  const app = createTestApp(responses, 'menuCategories');
  app.store.dispatch(getGlobalConfigSuccess(config));
  app.store.dispatch(setUserDataProps({ prop: 'postalCode', value: postalCode }));
  const where = () => {
    const { UserReducer, UserExtraInfoReducer } = app.store.getState();
    return [UserReducer.postalCode, UserReducer.storeCode, UserExtraInfoReducer.corrivelaRealPostcode];
  };
  return { ...app, where };
}

afterEach(() => jest.restoreAllMocks());

test('enters the restricted delivery mode after a confirmation if it serves the postal code', async () => {
  const { store, where, dialogs, opened, sent } = open('35010', {
    ...check('35010', true),
    [ZONE]: served('35999'),
  });
  await store.dispatch(openCorrivela());
  expect(dialogs()).toEqual(['Enter?']);
  accept();
  await flushPromises();
  expect(where()).toEqual(['35999', 'store 35999', '35010']);
  expect(asked(sent)).toBe('35999');
  expect(opened).toEqual([['drawer', expect.objectContaining({ type: 'reset' })]]);
});

test('fetches the cart and the reservation of the new store once, although the home opens', async () => {
  const saved = [200, { code: '0' }] as const;
  const { store, names } = open('35010', {
    ...check('35010', true),
    [ZONE]: served('35999'),
    'POST customer/deliveryzone': saved,
    'PUT customer/extrainfo': saved,
    'GET customer/extrainfo': [200, { buying_for_postcode: '35999', store_code: 'store 35999' }],
  });
  store.dispatch(setUserAccessToken('token'));
  store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'store 35010' }));
  await store.dispatch(openCorrivela());
  accept();
  await flushPromises();
  // Loads the home by hand, although the change has already opened it. If both fetched, a filtered
  // list below would have two entries.
  store.dispatch(loadHomeScreen());
  await flushPromises();
  for (const once of ['GET cart', 'GET timeslots/book'])
    expect(names().filter((name) => name === once)).toEqual([once]);
});

test("the customer can return to the previous store and cart if the new store can't be saved in the account", async () => {
  const { store, where, dialogs, names, sent } = open('35010', { ...check('35010', true), [ZONE]: served('35999') });
  store.dispatch(setUserAccessToken('token'));
  await store.dispatch(openCorrivela());
  accept();
  await flushPromises();
  expect(where()).toEqual(['35999', 'store 35999', '35010']);
  expect(dialogs()).toEqual(['Enter?', strings('error.networkError')]);

  // Forgets the requests so far, so that the cart request expected below belongs to the return.
  sent.length = 0;
  // Presses the first button of the error dialog, which goes back, where accept would press the
  // second.
  jest.mocked(Alert.alert).mock.lastCall?.[2]?.[0]?.onPress?.();
  await flushPromises();
  expect(where()).toEqual(['35010', '', '']);
  expect(names()).toContain('GET cart');
});

test.each([
  ['35010', '35010'],
  ['', '35002'],
  ['35999', '35002'],
])('with "%s" as the customer\'s own postal code, leaving restricted delivery returns to %s', async (real, target) => {
  // Without an access token, leaving skips the request for the account and uses the state set
  // below. In the third case the stored postal code is that of the restricted mode itself, so
  // returning there would change nothing, and the configured 35002 wins.
  const { store, where, dialogs, sent } = open('35999', { [ZONE]: served(target) });
  store.dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: real }));
  await store.dispatch(exitOfCorrivela());
  expect(dialogs()).toEqual(['Leave?']);
  accept();
  await flushPromises();
  expect(where()).toEqual([target, `store ${target}`, '']);
  expect(asked(sent)).toBe(target);
});

test("asks for another postal code if the customer's own has no restricted delivery", async () => {
  const { store, opened, dialogs } = open('38001', { ...check('38001', false), ...check('35010', true) });
  await store.dispatch(openCorrivela());
  const [[scene, params] = []] = opened;
  expect(scene).toBe('postalCode');
  // The test plays the postal code screen and calls its callback. 350 fails the form's rule and is
  // never checked, while 35010 starts openCorrivela again with that code.
  const { onSelectDeliveryZoneEnd: onTyped } = params as { onSelectDeliveryZoneEnd: (postalCode: string) => void };
  onTyped('350');
  await flushPromises();
  expect(dialogs()).toEqual([]);
  onTyped('35010');
  await flushPromises();
  expect(dialogs()).toEqual(['Enter?']);
});

test('a double tap on the button to leave restricted delivery shows one dialog', async () => {
  const { store, dialogs } = open('35999', { 'GET customer/extrainfo': [200, {}] });
  store.dispatch(setUserAccessToken('token'));
  // The first call sets the busy flag before it waits for the account, so the second returns at
  // once. The third comes after the request, and is stopped by the dialog, which is still
  // unanswered.
  await Promise.all([store.dispatch(exitOfCorrivela()), store.dispatch(exitOfCorrivela())]);
  await store.dispatch(exitOfCorrivela());
  expect(dialogs()).toEqual(['Leave?']);
});

test('entering restricted delivery twice keeps the postal code to return to', async () => {
  const { store, where, opened, sent } = open('35999', {});
  store.dispatch(setUserExtraInfoState({ prop: 'corrivelaRealPostcode', value: '35010' }));
  await store.dispatch(openCorrivela());
  expect(opened.map(([key]) => key)).toEqual(['drawer']);
  // The empty list of requests shows that 35999 wasn't checked. Offering the mode for it could
  // have made it the way back, in place of 35010.
  expect([where()[2], sent]).toEqual(['35010', []]);
});
