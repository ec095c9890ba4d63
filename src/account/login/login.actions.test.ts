/*
 * Runs the login's actions against a store whose backend is faked, and checks what a customer
 * would notice: requests sent, scenes opened, dialogs shown and state left behind. Most tests fill
 * in the form with openForm, start a login with logIn or openLink, and then read the recorded
 * lists of the app. Requests get their answers from a map keyed by method and path. Where the
 * moment of an answer matters, app.hold must be called before the request goes out, and the
 * function it returns releases the answer.
 */
import { Alert } from 'react-native';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { getGlobalConfigSuccess, setPushIds } from '@/app/configuration/app.state';
import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import { strings } from '@/ui/texts';
import type { CodePinParams, LoginParams } from '../scenes';
import { setUserAccessToken, setUserDataProps } from '../session/user.state';
import { apiPostLogin, apiPostLoginCustomerCheck, initLogin } from './login.actions';
import { type LoginState, loginSuccessCheck, setLoadingState, setLoginState } from './login.state';
import { rememberPassword } from './loginRemember.actions';
import { setLoginRememberState } from './loginRemember.state';
import { apiPostLoginToken } from './loginToken.actions';

const CHECK = 'POST customer/check';
const LOGIN = 'POST customer/login';
const loggedIn = [200, { code: '0', token: 'new' }] as const;
/**
 * Message expected when a request has no entry in the map of responses: the fake backend then acts
 * like a lost connection.
 */
const OFFLINE = strings('error.networkError');

/**
 * The first-step tests rely on ES with +34 to shorten the typed phone number, and the first
 * password test expects the block "news" to be selected after the login.
 */
const config = {
  login_config: { phone_allowed_countries: [{ code: 'ES', dial_code: '+34' }] },
  popup_config: { enabled: true, version: '1', cms_block: 'news' },
  navigation_config: { button_text_accept: 'Change' },
};

function openForm(responses: FakeResponses, typed: Partial<LoginState> = {}, scene: SceneKey = 'loginPassword') {
  const app = createTestApp(responses, scene);
  app.store.dispatch(getGlobalConfigSuccess(config));
  app.store.dispatch(setUserDataProps({ prop: 'storeCode', value: 'west' }));
  // Key order matters, because the reducer clears the e-mail address when a phone is set, and the
  // reverse. Username keeps its first place even if `typed` replaces it, and a phone comes after
  // it. With both filled in, the phone is therefore set last and the address ends up empty.
  const form = { username: 'ana@example.com', password: 'secret', ...typed } as const;
  for (const [prop, value] of Object.entries(form)) {
    app.store.dispatch(setLoginState({ prop, value } as Parameters<typeof setLoginState>[0]));
  }
  return app;
}

type App = ReturnType<typeof openForm>;

/**
 * Flushes after the thunk has resolved, because the login starts the session without waiting for
 * it. Without the flush, the requests and scenes that follow a login could be absent from the
 * recorded lists.
 */
async function logIn({ store }: App, params: LoginParams = {}) {
  const isLoggedIn = await store.dispatch(apiPostLogin(params));
  await flushPromises();
  return isLoggedIn;
}

afterEach(() => jest.restoreAllMocks());

describe('the first step', () => {
  const known = [200, { code: '0', email: 'ana@example.com' }] as const;

  // Each row holds the typed fields, the response and the customer data expected in the request.
  // The address loses its outer spaces before it is validated, and "+34 612 34 56 78" is sent as
  // 612345678. In the last row a refusal with invalidUsername opens the second step just as a
  // known customer does.
  test.each([
    [{ username: ' ana@example.com ' }, known, { email: 'ana@example.com', phone: '' }],
    [{ username: '', phone: '+34 612 34 56 78' }, known, { email: '', phone: '612345678' }],
    [{ username: 'ana@example.com', phone: '612345678' }, known, { email: '', phone: '612345678' }],
    // Don't reveal whether the account exists.
    [{ username: 'x@y.es' }, [402, { error: 'invalidUsername' }], { email: 'x@y.es', phone: '' }],
  ] as const)('continues with %j', async (typed, response, sent) => {
    const app = openForm({ [CHECK]: response }, typed, 'login');
    await app.store.dispatch(apiPostLoginCustomerCheck({ openList: true }));
    expect(app.sent[0]?.body).toEqual({ checkCustomerRequest: { phone_country: 'ES', ...sent } });
    expect(app.opened).toEqual([['loginPassword', expect.objectContaining({ openList: true })]]);
    expect(app.store.getState().LoginReducer.isLoading).toBe(false);
  });

  // The first two rows fail the validation of the form, so their error names a field. The last row
  // has no response at all, which leaves the request unanswered by the map and leads to the
  // offline message.
  test.each([
    ['a wrong e-mail', { username: 'ana@' }, known, 'username', []],
    ['a wrong phone', { username: '', phone: '123' }, known, 'phone', []],
    ['a refusal', {}, [400, { code: '-1', message: 'Closed today' }], undefined, ['Closed today']],
    ['no connection', {}, undefined, undefined, [OFFLINE]],
  ] as const)('stays, and keeps the typed data, after %s', async (_, typed, response, field, messages) => {
    const app = openForm(response ? { [CHECK]: response } : {}, typed, 'login');
    const before = app.store.getState().LoginReducer;
    await app.store.dispatch(apiPostLoginCustomerCheck({}));
    const error = field ? [expect.objectContaining({ key: field })] : null;
    // Comparing the whole slice also shows that the busy flag is off again and that no pending
    // attempt was replaced. The error is null after a backend failure, since only the validation
    // stores errors in the form.
    expect(app.store.getState().LoginReducer).toEqual({ ...before, error });
    expect([app.opened, app.dialogs()]).toEqual([[], messages]);
    // An invalid form must stop before the request, even though a response is ready for it.
    if (field) expect(app.sent).toEqual([]);
  });
});

// Covers the branches of handleFailure. Code -9 appears twice because the scene for the e-mailed
// code needs an id: with code_id 8 the scene opens and the message is shown, without an id only
// the message is.
test.each<[code: object, messages: string[], opened: SceneKey[]]>([
  [{ code: '-2', code_id: 7 }, [], ['codePin']],
  [{ code: '-3', message: 'Confirm first' }, ['Confirm first'], []],
  [{ code: '-9', code_id: 8, message: 'Look at your e-mail' }, ['Look at your e-mail'], ['rememberPasswordMessage']],
  [{ code: '-9', message: 'Call us' }, ['Call us'], []],
])(
  'if the first step responds with %j, the app shows the message %j and opens %j',
  async (response, messages, opened) => {
    const app = openForm({ [CHECK]: [400, response] }, {}, 'login');
    await app.store.dispatch(apiPostLoginCustomerCheck({}));
    expect([app.dialogs(), app.opened.map(([key]) => key)]).toEqual([messages, opened]);
  },
);

/**
 * Stands for typing in the address field. The reducer resets the request fields only if the value
 * differs, whereas isNewLoginAttempt matches the action whatever its value.
 */
const type = (username: string) => setLoginState({ prop: 'username', value: username });

describe('the password', () => {
  test('logs in, and sends the new token with the first requests', async () => {
    const responses = { [LOGIN]: loggedIn, 'GET customer/info': [200, { id: 1, email: 'ana@example.com' }] } as const;
    const app = openForm(responses, { checkBoxRemember: true });
    app.store.dispatch(setPushIds({ phoneId: 'phone', tokenPush: 'push' }));
    expect(await logIn(app)).toBe(true);
    const loads = ['customer/info', 'customer/extrainfo'];
    const [, ...after] = app.sent;
    // Sets ignore the order and repetition of the requests, which start independently of each
    // other once the session exists.
    expect(new Set(after.map(({ name }) => name))).toEqual(
      new Set(['POST customer/pushnotification', ...loads.map((name) => `GET ${name}`)]),
    );
    // The token has to be stored before the first of these requests is built, otherwise one of
    // them would go out without it.
    expect(new Set(after.map(({ token }) => token))).toEqual(new Set(['Bearer new']));
    expect(app.opened).toEqual([['drawer', expect.objectContaining({ type: 'reset' })]]);
    expect(app.store.getState()).toMatchObject({
      UserReducer: { accessToken: 'new' },
      LoginReducer: { password: '', isLoading: false },
      LoginRememberReducer: { usernameRememberLogin: 'ana@example.com', codePhoneRememberLogin: 'ES' },
      CmsReducer: { showBlockCms: true, cmsBlockSelect: 'news' },
    });
  });

  // Each row must leave the customer logged out. The password 12345 fails the form's own check, so
  // the successful response prepared for it is never used. A status of 200 isn't enough either:
  // without a token it gives the general server error, and with code -2 it asks for the SMS code.
  test.each([
    ['too short', loggedIn, { password: '12345' }, [], []],
    ['refused', [400, { code: '-1', message: 'Wrong password' }], {}, ['Wrong password'], []],
    ['accepted without a token', [200, { code: '0' }], {}, [strings('error.server500')], []],
    ["an unknown customer's", [402, { error: 'invalidUsername' }], {}, [strings('login.error.invalidCredentials')], []],
    ['not enough without an SMS code', [400, { code: '-2', code_id: 7 }], {}, [], [['codePin', { codeId: 7 }]]],
    [
      'not enough, though the status is 200',
      [200, { code: '-2', code_id: '7' }],
      {},
      [],
      [['codePin', { codeId: '7' }]],
    ],
    [
      'not enough without a code by e-mail',
      [400, { code: '-9', code_id: '8', message: 'Look at your e-mail' }],
      {},
      ['Look at your e-mail'],
      [['rememberPasswordMessage', { codeId: '8', openList: true }]],
    ],
    [
      'right, but the e-mail is not confirmed',
      [400, { code: '-3', message: 'Confirm first' }],
      {},
      ['Confirm first'],
      [],
    ],
    ['sent without a connection', undefined, {}, [OFFLINE], []],
  ] as const)("doesn't log in if it is %s", async (_, response, typed, messages, opened) => {
    const app = openForm(response ? { [LOGIN]: response } : {}, typed);
    const before = app.store.getState().LoginReducer;
    expect(await logIn(app, { openList: true })).toBe(false);
    expect(app.dialogs()).toEqual(messages);
    expect(app.opened).toEqual(opened.map(([key, params]) => [key, expect.objectContaining(params)]));
    // The password stays in the form and the busy flag is released, so the customer can correct
    // the input and send it again. Only the row with a typed password fails the validation and
    // gets a list of errors.
    expect(app.store.getState().LoginReducer).toEqual({
      ...before,
      error: 'password' in typed ? expect.any(Array) : null,
    });
    expect(app.store.getState().UserReducer.accessToken).toBe('');
  });

  // The scene is the one shown from the start. For the closed login it is the cart, which belongs
  // to no login step, so the callback has nothing to do.
  test.each<[string, (app: App) => void, SceneKey]>([
    ['closes the login', () => {}, 'cart'],
    [
      'opens another login, even with the same address',
      ({ store }) => {
        // Resetting raises `opening`, so the earlier request is stale although the address typed
        // next is the same.
        store.dispatch(initLogin({}));
        store.dispatch(type('ana@example.com'));
      },
      'login',
    ],
    ['goes back and types another address', ({ store }) => void store.dispatch(type('bob@example.com')), 'login'],
  ])('is ignored if the customer %s before the response arrives', async (_, act, scene) => {
    const app = openForm({ [LOGIN]: loggedIn }, {}, scene);
    const respond = app.hold(LOGIN);
    const first = logIn(app);
    act(app);
    // With the cart shown, the form is untouched and still busy. In the other rows the reducer has
    // already reset the flag, so a new attempt can start at once.
    expect(app.store.getState().LoginReducer.isLoading).toBe(scene === 'cart');

    // If the form has changed, the busy flag belongs to another request by now.
    app.store.dispatch(setLoadingState(true));
    respond();
    expect(await first).toBe(false);
    expect([app.opened, app.dialogs(), app.names()]).toEqual([[], [], [LOGIN]]);
    expect(app.store.getState().UserReducer.accessToken).toBe('');
    // The late response clears the flag only if it still belongs to its request. With the cart,
    // true becomes false; in the other rows the flag set above must stay true.
    expect(app.store.getState().LoginReducer.isLoading).toBe(scene !== 'cart');
  });

  test('is completed by an SMS code, if the backend requires one', async () => {
    const app = openForm({ [LOGIN]: [400, { code: '-2', code_id: '7' }], 'POST customer/login/sms': loggedIn });
    await logIn(app, { openList: true });
    // The code scene receives a callback that carries the parameters of the first request. That is
    // why openList still leads to the lists after the second request.
    const [, codePin] = app.opened[0] ?? [];
    const { send } = codePin as { send: (code: object) => Promise<boolean> };
    expect(await send({ codeId: '7', pincode: '123456' })).toBe(true);
    expect(app.sent[1]?.body).toMatchObject({ customerLoginCodeRequest: { code: '123456', code_id: '7' } });
    expect(app.opened.at(-1)?.[0]).toBe('lists');
  });
});

describe('an account with another postal code than the app', () => {
  // Each row gives the index of the pressed button, a request that must follow and the number of
  // scenes opened by then.
  test.each([
    [0, 'POST customer/deliveryzone', 1],
    [1, 'GET customer/extrainfo', 2],
  ] as const)('is logged in, and button %d decides which postal code counts', async (button, request, resets) => {
    const responses = {
      [LOGIN]: [200, { code: '-4', token: 'new', message: 'You live elsewhere' }],
      'GET customer/extrainfo': [200, { buying_for_postcode: '35200' }],
    } as const;
    const app = openForm(responses);
    app.store.dispatch(setUserDataProps({ prop: 'matched', value: true }));
    app.store.dispatch(setUserDataProps({ prop: 'storeCodeId', value: '7' }));
    await logIn(app);
    expect(app.dialogs()).toEqual(['You live elsewhere']);
    expect(app.store.getState().UserReducer.accessToken).toBe('new');
    // The token is stored while the dialog is open, but the customer's data must wait for the
    // choice.
    expect(app.names()).not.toContain('GET customer/extrainfo');
    // The third argument of Alert.alert is the list of buttons, so this presses one of them in the
    // latest dialog.
    jest.mocked(Alert.alert).mock.lastCall?.[2]?.[button]?.onPress?.();
    await flushPromises();
    expect(app.names()).toContain(request);
    expect(app.opened).toHaveLength(resets);
  });
});

const booking = { 'GET fastpass/book': [200, { id: 1 }] } as const;
const invitation = { name: 'Eva', email: 'eva@example.com', message: 'Come', checkBoxTerms: true };

// If both groups are requested, only the digital ticket opens. The booking appears with and
// without a response, because its scene opens only after a successful request. Rows without `last`
// expect no particular request.
test.each<[LoginParams, opened: SceneKey[], responses?: FakeResponses, last?: string]>([
  [{ closeAfterSuccess: true, anniversary: true }, []],
  [{ getSchedules: true }, ['scheduleReservation'], {}, 'GET timeslots'],
  [{ sponsored: true, sponsoredProps: invitation }, [], {}, 'POST customer/sponsorship'],
  [{ openShopHome: true }, ['shopHome']],
  [{ openVemoTurn: true }, ['shopHome', 'vemoTurn']],
  [{ openDigitalTicketGroup: true, openOrdersGroup: true }, ['digitalTicketGroup']],
  [{ openOrdersGroup: true }, ['ordersGroup']],
  [{ openList: true }, ['lists']],
  [{ postFastPassBook: true }, ['fastPassQR'], booking],
  [{ postFastPassBook: true }, []],
  [{ anniversary: true }, []],
  [{ goOn: () => RouteManager.route('alert') }, ['alert']],
])('after the login, %j opens %j', async (params, opened, responses = {}, last = '') => {
  const app = openForm({ [LOGIN]: loggedIn, ...responses });
  await logIn(app, params);
  expect(app.opened.map(([key]) => key)).toEqual(opened);
  expect(app.pop).toHaveBeenCalled();
  expect(app.names().join()).toContain(last);
});

test.each([
  ['', 'ana@example.com', 'secret', loggedIn],
  ['', 'bob@example.com', '', loggedIn],
  [' with an SMS code', 'ana@example.com', 'secret', [400, { code: '-2', code_id: 7 }]],
] as const)('after a login%s as %s, the remembered password of ana@example.com is "%s"', async (...row) => {
  const [, username, left, response] = row;
  const app = openForm({ [LOGIN]: response, 'POST customer/login/sms': loggedIn }, { username });
  app.store.dispatch(rememberPassword('old secret', 'Ana@example.com'));
  await logIn(app);
  // A plain login opens a scene without `send`, so the code is entered only where the backend
  // asked for one.
  const [[, codePin] = []] = app.opened;
  if (codePin && 'send' in codePin) await (codePin as CodePinParams).send({ codeId: 7, pincode: '123456' });
  expect(app.store.getState().LoginRememberReducer.passwordRememberLogin).toBe(left);
});

test("remembers a customer's name, and skips the first step of the next login", async () => {
  const profile = { id: 1, firstname: 'Ana', email: 'ana@example.com', phone: '612345678' };
  const app = openForm(
    { [LOGIN]: loggedIn, 'GET customer/info': [200, profile] },
    { username: '', phone: '612345678', checkBoxRemember: true },
  );
  await logIn(app);
  expect(app.store.getState().LoginRememberReducer.nameRememberLogin).toBe('Ana');

  // Plants contact data of another customer, which initLogin must drop before it fills in the
  // remembered phone.
  app.store.dispatch(loginSuccessCheck({ phone: 'of somebody else' }));
  app.store.dispatch(initLogin({ openList: true }));
  expect(app.opened.at(-1)).toEqual(['loginPassword', expect.objectContaining({ type: 'replace', openList: true })]);
  expect(app.store.getState().LoginReducer).toMatchObject({ phone: '612345678', dataLoginCheck: null });
  // The background check finds no response and fails. It must do so silently, because the customer
  // didn't submit anything.
  await flushPromises();
  expect(app.dialogs()).toEqual([]);
});

// The form can hold only one of the two values, so initLogin passes both straight to the check
// instead of reading them back from the form.
test('looks up a remembered customer by e-mail address and phone', async () => {
  const app = createTestApp({});
  app.store.dispatch(setLoginRememberState({ prop: 'usernameRememberLogin', value: 'ana@example.com' }));
  app.store.dispatch(setLoginRememberState({ prop: 'phoneRememberLogin', value: '612345678' }));
  app.store.dispatch(initLogin({}));
  await flushPromises();
  expect(app.sent[0]?.body).toEqual({
    checkCustomerRequest: { phone_country: 'ES', email: 'ana@example.com', phone: '612345678' },
  });
});

const LINK = 'POST customer/login/token';
const openLink = ({ store }: App, hash = 'a') => store.dispatch(apiPostLoginToken({ hash, user: '1' }));

test('a login link on the home fetches the data of the customer once, and keeps the page', async () => {
  const app = openForm({ [LINK]: loggedIn }, {}, 'home');
  await openLink(app);
  await flushPromises();
  expect(app.opened).toEqual([]);
  expect(app.names()).toContain('GET cart');
  // Removing duplicates must change nothing, so no request was sent twice.
  expect(app.names()).toEqual([...new Set(app.names())]);
});

test('a login link starts a new session, and ends the last one', async () => {
  const app = openForm({ [LINK]: loggedIn }, {}, 'home');
  app.store.dispatch(setUserAccessToken('old'));
  await openLink(app);
  await flushPromises();
  expect(app.store.getState()).toMatchObject({ UserReducer: { accessToken: 'new' }, LoginReducer: { username: '' } });
  expect(app.store.getState().PopupLoginReducer.dataPopupLogin).toEqual([]);
});

// A link's response counts only while its own attempt is the latest and nobody else has logged in.
// The last column is the token that must remain.
test.each<[string, (app: App) => unknown, token: string]>([
  ['somebody logs in', ({ store }) => store.dispatch(setUserAccessToken('of another customer')), 'of another customer'],
  ['another link is opened', (app) => openLink(app, 'b'), 'of the second'],
])("ignores a login link's response if %s meanwhile", async (_, act, token) => {
  const responses: Record<string, FakeResponse> = { [LINK]: [200, { code: '0', token: 'of the first' }] };
  const app = openForm(responses, {}, 'home');
  const respond = app.hold(LINK);
  const first = openLink(app);
  // Replaced after the first request has started, so that the two links yield different tokens.
  // The second one completes while the first is still held.
  responses[LINK] = [200, { code: '0', token: 'of the second' }];
  await act(app);
  respond();
  await first;
  expect(app.store.getState().UserReducer.accessToken).toBe(token);
});
