/*
 * Runs the registration thunks against a store with a fake backend, and judges them by what the
 * app opens, shows, sends and stores. openForm creates the app, resets the form and fills it in;
 * submit dispatches register and waits for the work that it leaves running. Dialog buttons are
 * pressed by calling onPress of the last alert, so the dialog has to be shown before.
 */
import { Alert } from 'react-native';
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import { strings } from '@/ui/texts';
import type { CodePinParams, LoginParams } from '../scenes';
import { setShoppingPlace } from '../session/place.actions';
import { getShoppingPlace } from '../session/place.rules';
import { setUserLogout } from '../session/user.actions';
import { setUserDataProps } from '../session/user.state';
import { initRegisterForm, register } from './register.actions';
import { selectFormPostcode } from './register.rules';
import { type RegisterState, clearDataRegister, setRegisterState } from './register.state';

const REGISTER = 'POST customer/register';
const registered = [200, { code: '0', token: 'new' }] as const;

/**
 * The spaces around the name must be gone in the address form, while those inside the phone number
 * stay.
 */
const typed: Partial<RegisterState> = {
  name: ' Ana ',
  surname: 'Suárez',
  email: 'ana@example.com',
  phone: '612 34 56 78',
  password: 'secret',
  postalCode: '35002',
  checkBoxTerms: true,
};

/**
 * Object.entries loses the link between a key and the type of its value, which is why the action's
 * argument needs a cast.
 */
function fillIn({ store }: Pick<ReturnType<typeof createTestApp>, 'store'>) {
  for (const [prop, value] of Object.entries(typed)) {
    store.dispatch(setRegisterState({ prop, value } as Parameters<typeof setRegisterState>[0]));
  }
}

/**
 * The form has to be filled in after initRegisterForm, which clears it.
 */
function openForm(responses: FakeResponses, scene: SceneKey = 'register') {
  const app = createTestApp(responses, scene);
  app.store.dispatch(initRegisterForm());
  fillIn(app);
  return app;
}

type App = ReturnType<typeof openForm>;
/**
 * register resolves before the steps that startNewCustomerSession starts without awaiting, such as
 * opening the address form. Flushing lets them finish before the expectations.
 */
const submit = async ({ store }: App, params: LoginParams = {}) => {
  await store.dispatch(register(params));
  await flushPromises();
};
const tokenOf = ({ store }: App) => store.getState().UserReducer.accessToken;
const address = {
  nameRegister: 'Ana',
  surnameRegister: 'Suárez',
  phoneRegister: '612 34 56 78',
  postalCodeValueRegister: '35002',
};

afterEach(() => jest.restoreAllMocks());

// Each row pairs the login parameters with the scenes expected afterwards: the address form by
// default, none with closeAfterSuccess, and the lists with openList.
test.each([
  [{}, [['addressRegister', expect.objectContaining(address)]]],
  [{ closeAfterSuccess: true, typeOfRegister: 'ANNIVERSARY2020' }, []],
  [{ openList: true }, [['lists', expect.anything()]]],
] as const)(
  'after a registration with the parameters %j, the app continues in the same way with and without an SMS code',
  async (params, opened) => {
    const direct = openForm({ [REGISTER]: registered });
    await submit(direct, params);
    expect([tokenOf(direct), direct.opened]).toEqual(['new', opened]);
    expect(direct.pop).toHaveBeenCalled();

    // Same registration, but the backend asks for an SMS code first. Until that code is sent,
    // there must be no session.
    const app = openForm({ [REGISTER]: [400, { code: '-2', code_id: 8 }] });
    await submit(app, params);
    const [[scene, code]] = app.opened as unknown as [[string, CodePinParams]];
    expect([scene, code.codeId, tokenOf(app)]).toEqual(['codePin', 8, '']);
    const { send } = code;
    // Drops the code scene from the record, so that the comparison below sees only what opens
    // after the code.
    app.opened.length = 0;
    // The fake backend was given only the request for a code, so the success is queued on fetch
    // itself.
    jest.mocked(fetch).mockResolvedValueOnce(new Response(JSON.stringify(registered[1])));
    expect(await send({ codeId: 8, pincode: '123456' })).toBe(true);
    await flushPromises();
    expect([tokenOf(app), app.opened]).toEqual(['new', opened]);
  },
);

test('fills in a foreign phone number with its prefix in the address form, and closes the page for the postal code', async () => {
  const app = openForm({ [REGISTER]: registered });
  // With DE, the leading 0 and the space go and +49 comes first: 01512 3456789 becomes
  // +4915123456789.
  app.store.dispatch(setRegisterState({ prop: 'phone', value: '01512 3456789' }));
  app.store.dispatch(setRegisterState({ prop: 'phoneCode', value: 'DE' }));
  // Works as a stack with the visible scene last: the registration was opened from the login, and
  // that from the postal code page.
  const scenes: SceneKey[] = ['postalCode', 'login', 'register'];
  // Both spies read the live stack, so each pop changes what the next check sees.
  jest.spyOn(RouteManager, 'currentScene').mockImplementation(() => scenes.at(-1));
  jest.spyOn(RouteManager, 'sceneBehindLightBox').mockImplementation(() => scenes.at(-1));
  app.pop.mockImplementation(() => void scenes.pop());
  await submit(app);
  // Empty only if the postal code page is popped too, after the two scenes above it.
  expect(scenes).toEqual([]);
  expect(app.opened).toEqual([['addressRegister', expect.objectContaining({ phoneRegister: '+4915123456789' })]]);
});

test.each([
  ['a refusal', [400, { code: '-1', message: 'Taken' }], 'Taken'],
  ['a success without a token', [200, { code: '0' }], strings('error.server500')],
  ['no connection', undefined, strings('error.networkError')],
] as const)('keeps the typed data after %s', async (_, response, message) => {
  const app = openForm(response ? { [REGISTER]: response } : {});
  await submit(app);
  expect([app.dialogs(), app.opened, app.pop.mock.calls, tokenOf(app)]).toEqual([[message], [], [], '']);
  // None of these messages names a field, so the error stays null while the typed data remains.
  expect(app.store.getState().RegisterReducer).toMatchObject({ ...typed, error: null, isLoading: false });
});

test('logs in if the account was created, but the response got lost', async () => {
  // The registration has no fake response and counts as lost. createAccount then tries the login,
  // whose token starts the session.
  const app = openForm({ 'POST customer/login': registered });
  await submit(app);
  expect([app.dialogs(), tokenOf(app)]).toEqual([[], 'new']);
});

test("doesn't try the password on an existing account if the registration is refused", async () => {
  // A login would succeed here, so the list of requests is what proves that none was tried.
  const app = openForm({ [REGISTER]: [400, { code: '-1', message: 'Taken' }], 'POST customer/login': registered });
  await submit(app);
  expect([app.dialogs(), app.names()]).toEqual([['Taken'], [REGISTER]]);
});

test.each([
  ['There is an account with that e-mail already.', ['email']],
  ['Ya hay una cuenta con ese correo o ese teléfono.', ['email', 'phone']],
  ['Try again tomorrow.', undefined],
])('after the message "%s", marks the fields that it names: %j', async (message, fields) => {
  const app = openForm({ [REGISTER]: [400, { code: '-1', message }] });
  await submit(app);
  // Fields are marked only once the dialog is closed, which the next line does by pressing its
  // button. In the last row nothing is marked, so the error stays null and the result is
  // undefined.
  expect(app.store.getState().RegisterReducer.error).toBeNull();
  jest.mocked(Alert.alert).mock.lastCall?.[2]?.[0]?.onPress?.();
  expect(app.store.getState().RegisterReducer.error?.map(({ key }) => key)).toEqual(fields);
});

test("returns to the login and offers the confirmation e-mail if the address isn't confirmed yet", async () => {
  const RESEND = 'POST customer/login/resendemail';
  // Despite the status 200, the code -3 makes this a refusal that handleFailure answers.
  const app = openForm({ [REGISTER]: [200, { code: '-3', message: 'Confirm' }], [RESEND]: [200, { code: '0' }] });
  await submit(app);
  expect(app.dialogs()).toEqual(['Confirm']);
  expect(app.store.getState().LoginReducer.username).toBe('ana@example.com');
  jest.mocked(Alert.alert).mock.lastCall?.[2]?.at(-1)?.onPress?.();
  await flushPromises();
  expect(app.sent.at(-1)?.body).toEqual({ customerEmailRequest: { email: 'ana@example.com', phone: '' } });
});

// The two rows fail different checks in apiPostRegister. The first changes the opening while the
// scene stays, the second keeps the form but shows a scene that isn't part of the registration.
test.each<[string, SceneKey, (app: App) => void]>([
  ['has closed the form', 'register', ({ store }) => void store.dispatch(clearDataRegister())],
  ['has opened another scene', 'menuCategories', () => {}],
])('offers a login if the account is created after the customer %s', async (_, scene, leave) => {
  const app = openForm({ [REGISTER]: registered }, scene);
  const respond = app.hold(REGISTER);
  const submitted = submit(app, { openList: true });
  // Lets the asynchronous validation finish and the request go out. If the form were cleared
  // earlier, register would stop without sending anything.
  await flushPromises();
  leave(app);
  respond();
  await submitted;
  const { RegisterReducer, UserReducer } = app.store.getState();
  expect([UserReducer.accessToken, UserReducer.postalCode, app.opened]).toEqual(['', '', []]);
  expect(RegisterReducer.isLoading).toBe(false);
  expect(app.dialogs()).toEqual([strings('register.createdMeanwhile', { email: 'ana@example.com' })]);
  // Accepting the offer starts the session with the original parameters, so openList still leads
  // to the lists.
  jest.mocked(Alert.alert).mock.lastCall?.[2]?.at(-1)?.onPress?.();
  expect([tokenOf(app), app.opened.map(([key]) => key)]).toEqual(['new', ['lists']]);
});

// The columns are the known postal code, whether it belongs to a delivery zone, what the form
// shows at first, and what is sent and kept in the end.
test.each([
  ["a guest's", '38001', false, '38001', '35002'],
  ['the name of a shop', 'Mesa y López', false, '', '35002'],
  ['the one of a delivery zone, which stays', '38001', true, '38001', '38001'],
])(
  'if the known postal code is %s, the form begins with it only if it is valid, and changes it after the registration',
  async (_, known, matched, shown, registered) => {
    const app = createTestApp({ [REGISTER]: [200, { code: '0', token: 'new' }] }, 'register');
    const { dispatch, getState } = app.store;
    // Has to happen before initRegisterForm, which copies the known postal code into the form.
    dispatch(setUserDataProps({ prop: 'postalCode', value: known }));
    dispatch(setUserDataProps({ prop: 'matched', value: matched }));
    dispatch(initRegisterForm());
    expect(selectFormPostcode(getState())).toBe(shown);
    fillIn(app);
    // Typing mustn't move a guest's shopping place. Only a finished registration does.
    expect(getState().UserReducer.postalCode).toBe(known);
    await submit(app);
    expect(app.sent[0]?.body).toMatchObject({ customerRegisterRequest: { postcode: registered } });
    expect(getState().UserReducer.postalCode).toBe(registered);
  },
);

test("doesn't give a new customer the place of the previous one, who has logged out", async () => {
  const app = createTestApp({ [REGISTER]: registered }, 'register');
  const { dispatch, getState } = app.store;
  const place = { postalCode: '38001', matched: true, storeCode: 'tf', storeCodeId: '7', defaultPickupShop: '201' };
  dispatch(setShoppingPlace({ ...getShoppingPlace(getState()), ...place }));
  dispatch(setUserLogout());
  dispatch(initRegisterForm());
  expect(selectFormPostcode(getState())).toBe('');
  fillIn(app);
  await submit(app);
  // Looks the request up by name, because the session sends others as well.
  const { body } = app.sent.find(({ name }) => name === REGISTER) ?? {};
  expect(body).toMatchObject({ customerRegisterRequest: { postcode: '35002', delivery_zone_id: '' } });
  // The typed postal code must not be combined with the match or store of the previous customer.
  expect(getState().UserReducer).toMatchObject({ postalCode: '35002', matched: false, storeCodeId: '' });
});

test("doesn't send a form with errors", async () => {
  // The backend would accept the form, so an empty list of requests shows that the validation
  // stopped it.
  const app = openForm({ [REGISTER]: registered });
  app.store.dispatch(setRegisterState({ prop: 'email', value: 'ana@' }));
  app.store.dispatch(setRegisterState({ prop: 'postalCode', value: '35' }));
  await submit(app);
  const wrong = app.store.getState().RegisterReducer.error?.map(({ key }) => key);
  expect([wrong, app.sent]).toEqual([['email', 'postalCode'], []]);
});
