/*
 * Runs the profile and password actions against a fake backend and a real store. A helper loads a
 * profile, types into the form and returns ways to look at requests, dialogs and opened screens.
 * Tests change the fake's answers midway, or hold one back, to act out lost responses, a second
 * device or a logout during a save. They check what was sent, what the customer saw and what the
 * store and the remembered login contain afterwards.
 */
import { Alert } from 'react-native';
import { type FakeResponse, type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { rememberPassword } from '../login/loginRemember.actions';
import { type RememberedLoginState, setLoginRememberState } from '../login/loginRemember.state';
import type { CodePinParams } from '../scenes';
import { setUserLogout } from '../session/user.actions';
import { setUserAccessToken } from '../session/user.state';
import {
  apiGetCustomerInfo,
  clearLightBoxPassword,
  resetProfileForm,
  savePassword,
  saveProfile,
} from './accessData.actions';
import { type AccessDataState, setAccessDataState } from './accessData.state';
import { strings } from '@/ui/texts';

/**
 * These names serve twice: as keys of the fake responses and as the entries of `app.names()`.
 */
const FETCH = 'GET customer/info';
const SAVE = 'PUT customer/info';
const SAVE_PASSWORD = 'PUT customer/password';

/**
 * The phone has no country prefix, so tests can type the same number with "+34" and spaces and
 * expect it to count as equal.
 */
const profile = { id: '9', firstname: 'Ana', lastname: 'Vega', email: 'ana@example.com', phone: '612345678' };
const offline = strings('error.networkError');
/**
 * Shown for a successful save when the backend sends no message of its own. `generalError` is its
 * counterpart for refusals.
 */
const saved = 'The data was updated successfully';
const generalError = 'Wow!, something has not gone as expected, please try again.';

type Typed = Partial<Record<'email' | 'name' | 'password' | 'passwordNew' | 'passwordNewRepeat' | 'phone', string>>;

/** Opens the form with a customer's profile, and types into it. */
async function openForm(typed: Typed, first: FakeResponses = {}) {
  // `first` comes last, so a test can replace the profile too. The object is also returned,
  // because tests change its answers between requests.
  const responses: Record<string, FakeResponse> = { [FETCH]: [200, profile], ...first };
  const app = createTestApp(responses, 'accessData');
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(resetProfileForm());
  // The load comes before the typing, so that typed values count as changes: `name` becomes "Eva"
  // while `nameOriginal` stays "Ana".
  await dispatch(apiGetCustomerInfo());
  for (const [prop, value] of Object.entries(typed) as [keyof Typed, string][]) {
    dispatch(setAccessDataState({ prop, value }));
  }
  // Drops the request that loaded the form, so that tests see just their own. The array is emptied
  // in place, because `bodies` reads this same array.
  app.sent.length = 0;
  return {
    ...app,
    responses,
    // A function, because each call must read the state of that moment.
    form: (): AccessDataState => getState().AccessDataReducer,
    typePassword: (value: string) => dispatch(setCheckoutState({ prop: 'password', value })),
    // A body wraps its data in one outer property, which is removed here. Requests without a body
    // are skipped, so `bodies()[1]` is the second save even if profiles were fetched in between.
    bodies: () => app.sent.flatMap(({ body }) => (body ? [Object.values(body as object)[0]] : [])),
    // An entry of `opened` is a pair of scene and parameters. This takes the parameters of the
    // latest one.
    lastOpened: <Params>() => app.opened.at(-1)?.[1] as Params,
  };
}

afterEach(() => jest.restoreAllMocks());

// A refusal is recognized by its code, not just by its status: 200 with the code "-1" is a refusal
// too. `undefined` stands for a request without a response.
test.each([
  ['is refused', [400, { code: '-1', message: 'No such phone' }], 'No such phone'],
  ['is refused without a message', [400, { code: '-1' }], generalError],
  ['is refused with status 200', [200, { code: '-1', message: 'No such phone' }], 'No such phone'],
  ['gets no response', undefined, offline],
] as const)('keeps a change in the form, but not as saved, if the request %s', async (_, response, message) => {
  const app = await openForm({ name: 'Eva' }, response && { [SAVE]: response });
  await app.store.dispatch(saveProfile());
  expect(app.dialogs()).toEqual([message]);
  // `nameOriginal` is the last value known to be saved. It must stay "Ana", or the form would
  // treat the lost change as done.
  expect(app.form()).toMatchObject({ name: 'Eva', nameOriginal: 'Ana', isLoading: false });
});

test.each([
  ["a refusal of the phone's automatic retry", [400, { code: '-1', message: 'Wrong code' }]],
  ['lost', undefined],
] as const)('reports a profile as saved if the backend has saved it, but the response is %s', async (_, response) => {
  const app = await openForm({ name: 'Eva', phone: '+34 612 34 56 78' }, response && { [SAVE]: response });
  // The backend now has "Eva", and the typed phone is the stored 612345678 in another notation.
  // The form therefore matches the saved profile, and the failed response must not appear as an
  // error.
  app.responses[FETCH] = [200, { ...profile, firstname: 'Eva' }];
  await app.store.dispatch(saveProfile());
  expect([app.dialogs(), app.form().nameOriginal]).toEqual([[saved], 'Eva']);
});

test('shows a saved profile at once, then refetches it', async () => {
  const app = await openForm(
    { name: ' Eva ', phone: '+34 612 34 56 79' },
    { [SAVE]: [200, { code: '0', message: 'Saved' }] },
  );
  const phone_allowed_countries = [{ code: 'ES', dial_code: '+34' }];
  const loginConfig = { phone_allowed_countries, dataPhoneAllowedCountries: [] };
  app.store.dispatch(setAppState({ prop: 'loginConfig', value: loginConfig }));
  // Holds the save's response back, so that the fetch before the save still returns "Ana" and the
  // one after it returns "EVA".
  const respond = app.hold(SAVE);
  const saving = app.store.dispatch(saveProfile());
  await flushPromises();
  app.responses[FETCH] = [200, { ...profile, firstname: 'EVA' }];
  respond();
  await saving;
  // Directly after the save, the form has the typed name without its spaces. The backend's "EVA"
  // replaces it when the second fetch is done.
  expect(app.form().nameOriginal).toBe('Eva');
  await flushPromises();
  expect(app.names()).toEqual([FETCH, SAVE, FETCH]);
  expect(app.bodies()).toMatchObject([{ firstname: 'Eva', phone: '612345679' }]);
  expect(app.form()).toMatchObject({ name: 'EVA', nameOriginal: 'EVA' });
  expect(app.dialogs()).toEqual(['Saved']);
});

test('refetches the profile before saving it, to keep changes from another device', async () => {
  const app = await openForm({}, { [SAVE]: [200, { code: '0' }] });
  // Stops the save while it waits for the profile, which leaves time to clear the password in
  // between.
  const respond = app.hold(FETCH);
  app.responses[FETCH] = [200, { ...profile, lastname: 'Ruiz' }];
  app.store.dispatch(setAccessDataState({ prop: 'email', value: 'new@example.com' }));
  app.typePassword('secret');
  expect(app.form().isLoading).toBe(false);
  const saving = app.store.dispatch(saveProfile());
  // Must be true before the first response arrives, so that the button shows progress from the
  // start.
  expect(app.form().isLoading).toBe(true);
  // Leaving the screen clears the typed password. The pending save must still send it.
  app.store.dispatch(clearLightBoxPassword());
  respond();
  await saving;
  // The e-mail address is the customer's edit. The surname wasn't edited, so the other device's
  // "Ruiz" must replace "Vega" and not be undone.
  expect(app.bodies()).toMatchObject([{ email: 'new@example.com', lastname: 'Ruiz', current_password: 'secret' }]);
});

test('asks before it replaces what another device has changed in the same field, but only once', async () => {
  const app = await openForm({ name: 'Eva', phone: '699999999' }, { [SAVE]: [400, { code: '-2', code_id: 7 }] });
  // The first name is now "Ana" in the loaded profile, "Eva" in the form and "Anna" in the
  // backend, which needs a question. The surname changed on one side, so it is merged without one.
  app.responses[FETCH] = [200, { ...profile, firstname: 'Anna', lastname: 'Ruiz' }];
  const answer = async (button: 'Cancel' | 'Save') => {
    const saving = app.store.dispatch(saveProfile());
    // The save waits for the answer to the dialog. The button has to be pressed before `saving` is
    // awaited, or the test would hang.
    await flushPromises();
    expect(app.dialogs().at(-1)).toContain('Anna');
    const buttons = jest.mocked(Alert.alert).mock.lastCall?.[2];
    buttons?.find(({ text }) => text === button)?.onPress?.();
    await saving;
  };
  await answer('Cancel');
  // "Cancel" stops before the save request and leaves the typed name in the form.
  expect([app.names(), app.form().name]).toEqual([[FETCH], 'Eva']);
  await answer('Save');

  // Sending the code fetches the profile once more. "Anna" has been answered already and needs no
  // new question, while the new surname "Gil" still has to get into the request.
  app.responses[FETCH] = [200, { ...profile, firstname: 'Anna', lastname: 'Gil' }];
  app.responses[SAVE] = [200, { code: '0' }];
  await app.lastOpened<CodePinParams>().send({ codeId: 7, pincode: '123456' });
  expect(app.bodies()).toMatchObject([
    { firstname: 'Eva', lastname: 'Ruiz' },
    { firstname: 'Eva', lastname: 'Gil', phone: '699999999', code: '123456' },
  ]);
  // The question after "Cancel", the question after "Save", and the final result. A repeated
  // question would make four.
  expect(app.dialogs()).toHaveLength(3);
});

test("after a logout, doesn't save the last customer's profile in the next customer's account", async () => {
  const app = await openForm({ name: 'Eva' }, { [SAVE]: [200, { code: '0' }] });
  const { dispatch } = app.store;
  // The save is still waiting for the first customer's profile when the account changes. If it
  // went on after that, "Eva" would be written with the token "other".
  const respond = app.hold(FETCH);
  void dispatch(apiGetCustomerInfo());
  const saving = dispatch(saveProfile());
  dispatch(setUserLogout());
  dispatch(setUserAccessToken('other'));
  await dispatch(apiGetCustomerInfo());
  respond();
  await saving;
  expect(app.names()).not.toContain(SAVE);
  // A stopped save must also reset the progress, or the next customer's button would keep loading.
  expect(app.form().isLoading).toBe(false);
});

test('logs the customer out if the change requires a new login', async () => {
  // The code "401" in a response with status 200 means that the change is saved but the session
  // has ended. The token is removed, and no fetch follows the save.
  const app = await openForm({ name: 'Eva' }, { [SAVE]: [200, { code: '401', message: 'Log in again' }] });
  await app.store.dispatch(saveProfile());
  expect(app.dialogs()).toEqual(['Log in again']);
  expect(app.store.getState().UserReducer.accessToken).toBe('');
  expect(app.names()).toEqual([FETCH, SAVE]);
});

test.each<[Typed, before: Partial<RememberedLoginState>, after: Partial<RememberedLoginState>]>([
  [
    { email: 'new@example.com' },
    { usernameRememberLogin: 'Ana@example.com' },
    { usernameRememberLogin: 'new@example.com' },
  ],
  [{ phone: '612345679' }, { phoneRememberLogin: profile.phone }, { phoneRememberLogin: '612345679' }],
  [
    { phone: '+34 612345679' },
    { usernameRememberLogin: profile.email, phoneRememberLogin: profile.phone },
    { usernameRememberLogin: profile.email, phoneRememberLogin: '612345679' },
  ],
  [
    { email: 'new@example.com' },
    { usernameRememberLogin: 'bob@example.com' },
    { usernameRememberLogin: 'bob@example.com' },
  ],
])('after the change to %j, the remembered login %j becomes %j', async (typed, before, after) => {
  // The current password is in the form, so a change of e-mail address doesn't stop at the light
  // box. The code "401" logs the customer out, which the remembered login must survive.
  const app = await openForm({ ...typed, password: 'secret' }, { [SAVE]: [200, { code: '401' }] });
  for (const [prop, value] of Object.entries(before) as [keyof RememberedLoginState, string][]) {
    app.store.dispatch(setLoginRememberState({ prop, value }));
  }
  app.store.dispatch(rememberPassword('secret', profile.email));
  await app.store.dispatch(saveProfile());
  expect(app.store.getState().LoginRememberReducer).toMatchObject({
    ...after,
    passwordRememberLogin: 'secret',
    passwordOwnerRememberLogin: typed.email ?? profile.email,
  });
});

test('if another device has changed the e-mail address, offers the new one at the next login', async () => {
  const app = await openForm({});
  app.store.dispatch(setLoginRememberState({ prop: 'usernameRememberLogin', value: profile.email }));
  app.store.dispatch(rememberPassword('secret', profile.email));
  // The id is now a number and no longer a string. The profile must still be recognized as the
  // same customer's, or the remembered login would not follow.
  app.responses[FETCH] = [200, { ...profile, id: 9, email: 'new@example.com' }];
  await app.store.dispatch(apiGetCustomerInfo());
  expect(app.store.getState().LoginRememberReducer).toMatchObject({
    usernameRememberLogin: 'new@example.com',
    passwordRememberLogin: 'secret',
    passwordOwnerRememberLogin: 'new@example.com',
  });
});

test('neither sends a form with errors nor asks for the password', async () => {
  // The address lacks a top-level domain and the number is too short. A new address would normally
  // open the light box, so this also shows that validation comes first.
  const app = await openForm({ email: 'new@example', phone: '612' });
  await app.store.dispatch(saveProfile());
  expect(app.form().error?.map(({ key }) => key)).toEqual(['email', 'phone']);
  expect([...app.names(), ...app.opened]).toEqual([]);
});

test('if the backend requires a code, sends the typed password again with the code', async () => {
  const app = await openForm({ email: 'new@example.com' }, { [SAVE]: [400, { code: '-2', code_id: 7 }] });
  await app.store.dispatch(saveProfile());
  // A new e-mail address needs the password. Without one, the save ends at the light box before
  // any request.
  expect(app.names()).toEqual([]);
  app.typePassword('secret');
  // Does what "Continue" does: the password is in the store, and the callback resumes the save.
  app.lastOpened<{ callBackSuccess: () => void }>().callBackSuccess();
  await flushPromises();
  expect(app.opened.map(([scene]) => scene)).toEqual(['lightBoxPassword', 'codePin']);
  // The store no longer has the password, so the code screen's `send` must have kept its own copy
  // for the second request.
  expect(app.store.getState().CheckoutReducer.password).toBe('');

  app.responses[SAVE] = [200, { code: '0' }];
  const { codeId, sentTo, send } = app.lastOpened<CodePinParams>();
  // The code goes to the phone in the saved profile.
  expect([codeId, sentTo]).toEqual([7, profile.phone]);
  expect(await send({ codeId, pincode: '123456' })).toBe(true);
  expect(app.bodies()).toMatchObject([
    { email: 'new@example.com', current_password: 'secret', code: '' },
    { email: 'new@example.com', current_password: 'secret', code: '123456', code_id: 7 },
  ]);
});

// After a network error the password may still be right, so both saves send it. A refusal discards
// it, and the second save opens the light box instead of sending a request.
test.each([
  ['sends the typed password again after a network error', undefined, 2],
  ['asks for the password again after a refusal', [400, { code: '-1', message: 'Wrong password' }], 1],
] as const)('%s', async (_, response, requests) => {
  const app = await openForm({ email: 'new@example.com' }, response && { [SAVE]: response });
  app.typePassword('secret');
  await app.store.dispatch(saveProfile());
  await app.store.dispatch(saveProfile());
  expect(app.names().filter((name) => name === SAVE)).toHaveLength(requests);
  // Each of the two saves either sends a request or opens the light box: 2 - 2 = 0 openings, or 2
  // - 1 = 1.
  expect(app.opened).toHaveLength(2 - requests);
});

describe('a new password', () => {
  const typed = { passwordNew: 'secret1', passwordNewRepeat: 'secret1' };

  // The current password is required just for the method "current_password". A wrong repetition is
  // reported once the new password itself is valid: "short" with an empty repetition gives one
  // error, not two.
  test.each([
    ['current_password', {}, ['password', 'passwordNew']],
    ['current_password', { ...typed, passwordNewRepeat: 'secret2' }, ['password', 'passwordNewRepeat']],
    ['verification_code', { passwordNew: 'short', passwordNewRepeat: '' }, ['passwordNew']],
  ])('with the method %s, the form %o has errors in %j', async (customer_password_method, fields, wrong) => {
    const app = await openForm(fields);
    app.store.dispatch(setAppState({ prop: 'customerPasswordConfig', value: { customer_password_method } }));
    await app.store.dispatch(savePassword());
    expect(app.form().errorPassword?.map(({ key }) => key)).toEqual(wrong);
    expect(app.names()).toEqual([]);
  });

  const refused = [400, { code: '-1', message: 'The current password is not right' }] as const;
  const changed = [200, { code: '0', message: 'Changed' }] as const;
  // Without a response, the action tries again with the new password as the current one. If
  // "secret1" is accepted, the first request had worked and "secret1" is remembered. If it is
  // refused, "secret0" is still valid and the network error is shown.
  test.each([
    ['changed', [changed], 'Changed', ['secret0'], 'secret1'],
    ['changed, but the response got lost', [undefined, changed], saved, ['secret0', 'secret1'], 'secret1'],
    ['not changed, and there was no response', [undefined, refused], offline, ['secret0', 'secret1'], 'secret0'],
    // Don't try a second password: it could lock the account.
    ['refused', [refused, changed], 'The current password is not right', ['secret0'], 'secret0'],
  ] as const)('if %s, shows that and remembers the valid password', async (...[, responses, message, tried, left]) => {
    const app = await openForm({ ...typed, password: 'secret0' });
    app.store.dispatch(rememberPassword('secret0', profile.email));
    // A copy, because the getter below removes an answer at each read: the first request gets the
    // first answer, and so on.
    const rest = [...responses];
    Object.defineProperty(app.responses, SAVE_PASSWORD, { get: () => rest.shift() });
    await app.store.dispatch(savePassword());
    expect(app.dialogs()).toEqual([message]);
    expect(app.bodies()).toMatchObject(
      tried.map((current) => ({ current_password: current, new_password: 'secret1' })),
    );
    expect(app.store.getState().LoginRememberReducer.passwordRememberLogin).toBe(left);
  });

  test('is saved together with the profile, and then confirms a new e-mail address', async () => {
    const app = await openForm(
      { ...typed, password: 'secret0', email: 'new@example.com' },
      { [SAVE_PASSWORD]: [200, { code: '0', message: 'Changed' }], [SAVE]: [200, { code: '401', message: 'Log in' }] },
    );
    await app.store.dispatch(saveProfile());
    // The password goes first. The profile request must then confirm the new address with
    // "secret1", because "secret0" is no longer valid.
    expect(app.names()).toEqual([SAVE_PASSWORD, FETCH, SAVE]);
    expect(app.bodies()).toMatchObject([
      { current_password: 'secret0', new_password: 'secret1' },
      { current_password: 'secret1', email: 'new@example.com' },
    ]);
    expect(app.dialogs()).toEqual(['Changed', 'Log in']);
  });

  test.each([
    ['email', 'ana@example.com'],
    ['sms', '612345678'],
  ])('can require a code, which is sent by %s to the saved address or phone', async (code_method, sentTo) => {
    // The typed address and phone differ from the saved ones on purpose: the code must go to a
    // contact that the account already has, not to an unsaved edit.
    const app = await openForm(
      { ...typed, phone: '699999999', email: 'new@example.com' },
      { [SAVE_PASSWORD]: [400, { code: '-2', code_id: 'c' }] },
    );
    const value = { customer_password_method: 'verification_code', code_method };
    app.store.dispatch(setAppState({ prop: 'customerPasswordConfig', value }));
    await app.store.dispatch(savePassword());
    const opened = app.lastOpened<CodePinParams>();
    expect(opened).toMatchObject({ recoveryPlatform: code_method, sentTo });

    app.responses[SAVE_PASSWORD] = [200, { code: '0' }];
    await opened.send({ codeId: 'c', pincode: '123456' });
    expect(app.bodies()[1]).toMatchObject({ code: '123456', code_id: 'c', new_password: 'secret1' });
    // Success empties the password fields but keeps the unsaved phone, which belongs to the other
    // form.
    expect(app.form()).toMatchObject({ passwordNew: '', passwordNewRepeat: '', phone: '699999999' });
    expect(app.dialogs()).toEqual([saved]);
  });
});

test("resets the form to the last known profile, even if it can't be refetched", async () => {
  const app = await openForm({ name: 'Eva', password: 'secret' });
  // The reset can't rely on this request: it has to take "Ana" from the profile that is already in
  // the store.
  app.responses[FETCH] = [400];
  app.store.dispatch(resetProfileForm());
  expect(await app.store.dispatch(apiGetCustomerInfo())).toMatchObject({ is: 'refused' });
  expect(app.form()).toMatchObject({ id: '9', name: 'Ana', password: '' });
  // A failed load returns its result to the caller and opens no dialog.
  expect(app.dialogs()).toEqual([]);
});
