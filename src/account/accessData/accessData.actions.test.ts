import { type Answers, openApp, flushPromises } from '@/api/backend.fake';
import { setAppState } from '@/app/configuration/app.state';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { rememberPassword } from '../login/loginRemember.actions';
import { type LoginRememberState, setLoginRememberState } from '../login/loginRemember.state';
import type { CodePinParams } from '../scenes';
import { setUserLogout } from '../session/user.actions';
import { setUserAccessToken } from '../session/user.state';
import { forgetCheckoutPassword, openProfile, savePassword, saveProfile } from './accessData.actions';
import { type AccessDataState, setAccessDataState } from './accessData.state';
import { strings } from '@/ui/texts';

const READ = 'GET customer/info';
const WRITE = 'PUT customer/info';
const CHANGE = 'PUT customer/password';

const profile = { id: '9', firstname: 'Ana', lastname: 'Vega', email: 'ana@example.com', phone: '612345678' };
const lost = strings('error.networkError');
const done = 'The data was updated successfully';
const unclear = 'Wow!, something has not gone as expected, please try again.';

type Typed = Partial<Record<'email' | 'name' | 'password' | 'passwordNew' | 'passwordNewRepeat' | 'phone', string>>;

/** A customer's profile in the form, with what the customer has typed over it. */
async function openForm(typed: Typed, first: Answers = {}) {
  const answers: Record<string, Answers[string]> = { [READ]: [200, profile], ...first };
  const app = openApp(answers, 'accessData');
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  await dispatch(openProfile());
  for (const [prop, value] of Object.entries(typed) as [keyof Typed, string][]) {
    dispatch(setAccessDataState({ prop, value }));
  }
  app.sent.length = 0;
  return {
    ...app,
    answers,
    form: (): AccessDataState => getState().AccessDataReducer,
    typePassword: (value: string) => dispatch(setCheckoutState({ prop: 'password', value })),
    bodies: () => app.sent.flatMap(({ body }) => (body ? [Object.values(body as object)[0]] : [])),
    lastOpened: <Params>() => app.opened.at(-1)?.[1] as Params,
  };
}

afterEach(() => jest.restoreAllMocks());

test.each([
  ['is refused', [400, { code: '-1', message: 'No such phone' }], 'No such phone'],
  ['is refused without a word', [400, { code: '-1' }], unclear],
  ['is refused with status 200', [200, { code: '-1', message: 'No such phone' }], 'No such phone'],
  ['finds no backend', undefined, lost],
] as const)('a profile that %s stays in the form, and is nobody elsewhere', async (_, answer, told) => {
  const app = await openForm({ name: 'Eva' }, answer && { [WRITE]: answer });
  await app.store.dispatch(saveProfile());
  expect(app.told()).toEqual([told]);
  expect(app.form()).toMatchObject({ name: 'Eva', nameOriginal: 'Ana', isLoading: false });
});

test.each([
  ['refused, as the phone has sent it twice', [400, { code: '-1', message: 'Wrong code' }]],
  ['not answered', undefined],
] as const)('a profile that was saved, but is %s, is told as saved', async (_, answer) => {
  const app = await openForm({ name: 'Eva', phone: '+34 612 34 56 78' }, answer && { [WRITE]: answer });
  app.answers[READ] = [200, { ...profile, firstname: 'Eva' }];
  await app.store.dispatch(saveProfile());
  expect([app.told(), app.form().nameOriginal]).toEqual([[done], 'Eva']);
});

test('a saved profile is the customer from now on, and is read again', async () => {
  const app = await openForm(
    { name: ' Eva ', phone: '+34 612 34 56 79' },
    { [WRITE]: [200, { code: '0', message: 'Saved' }] },
  );
  const phone_allowed_countries = [{ code: 'ES', dial_code: '+34' }];
  const loginConfig = { phone_allowed_countries, dataPhoneAllowedCountries: [] };
  app.store.dispatch(setAppState({ prop: 'loginConfig', value: loginConfig }));
  app.answers[READ] = [200, { ...profile, firstname: 'EVA' }];
  await app.store.dispatch(saveProfile());
  expect(app.form().nameOriginal).toBe('Eva');
  await flushPromises();
  expect(app.names()).toEqual([WRITE, READ]);
  expect(app.bodies()).toMatchObject([{ firstname: 'Eva', phone: '612345679' }]);
  expect(app.form()).toMatchObject({ name: 'EVA', nameOriginal: 'EVA' });
  expect(app.told()).toEqual(['Saved']);
});

test('a save that waits for the profile undoes nothing that has changed elsewhere, and keeps its password', async () => {
  const app = await openForm({}, { [WRITE]: [200, { code: '0' }] });
  const answer = app.hold(READ);
  app.answers[READ] = [200, { ...profile, lastname: 'Ruiz' }];
  void app.store.dispatch(openProfile());
  app.store.dispatch(setAccessDataState({ prop: 'email', value: 'new@example.com' }));
  app.typePassword('secret');
  expect(app.form().isLoading).toBe(false);
  const saving = app.store.dispatch(saveProfile());
  expect(app.form().isLoading).toBe(true);
  // The customer leaves the screen.
  app.store.dispatch(forgetCheckoutPassword());
  answer();
  await saving;
  expect(app.bodies()).toMatchObject([{ email: 'new@example.com', lastname: 'Ruiz', current_password: 'secret' }]);
});

test('a save that waits when its customer logs out saves nothing of the next one', async () => {
  const app = await openForm({ name: 'Eva' }, { [WRITE]: [200, { code: '0' }] });
  const { dispatch } = app.store;
  const answer = app.hold(READ);
  void dispatch(openProfile());
  const saving = dispatch(saveProfile());
  dispatch(setUserLogout());
  dispatch(setUserAccessToken('other'));
  await dispatch(openProfile());
  answer();
  await saving;
  expect(app.names()).not.toContain(WRITE);
  expect(app.form().isLoading).toBe(false);
});

test('after a change that needs a new login the customer is out', async () => {
  const app = await openForm({ name: 'Eva' }, { [WRITE]: [200, { code: '401', message: 'Log in again' }] });
  await app.store.dispatch(saveProfile());
  expect(app.told()).toEqual(['Log in again']);
  expect(app.store.getState().UserReducer.accessToken).toBe('');
  expect(app.names()).not.toContain(READ);
});

test.each<[Typed, before: Partial<LoginRememberState>, after: Partial<LoginRememberState>]>([
  [
    { email: 'new@example.com' },
    { usernameRememberLogin: 'Ana@example.com' },
    { usernameRememberLogin: 'new@example.com' },
  ],
  [{ phone: '612345679' }, { phoneRememberLogin: profile.phone }, { phoneRememberLogin: '612345679' }],
  [
    { email: 'new@example.com' },
    { usernameRememberLogin: 'bob@example.com' },
    { usernameRememberLogin: 'bob@example.com' },
  ],
])('after the change to %j the device remembers, instead of %j, %j', async (typed, before, after) => {
  const app = await openForm({ ...typed, password: 'secret' }, { [WRITE]: [200, { code: '401' }] });
  for (const [prop, value] of Object.entries(before) as [keyof LoginRememberState, string][]) {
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

test('nothing is sent, and no password asked for, while a field is wrong', async () => {
  const app = await openForm({ email: 'new@example', phone: '612' });
  await app.store.dispatch(saveProfile());
  expect(app.form().error?.map(({ key }) => key)).toEqual(['email', 'phone']);
  expect([...app.names(), ...app.opened]).toEqual([]);
});

test('the password that allows a new e-mail lasts until the code has finished the change', async () => {
  const app = await openForm({ email: 'new@example.com' }, { [WRITE]: [400, { code: '-2', code_id: 7 }] });
  await app.store.dispatch(saveProfile());
  expect(app.names()).toEqual([]);
  app.typePassword('secret');
  app.lastOpened<{ callBackSuccess: () => void }>().callBackSuccess();
  await flushPromises();
  expect(app.opened.map(([scene]) => scene)).toEqual(['lightBoxPassword', 'codePin']);
  expect(app.store.getState().CheckoutReducer.password).toBe('');

  app.answers[WRITE] = [200, { code: '0' }];
  const { codeId, sentTo, send } = app.lastOpened<CodePinParams>();
  expect([codeId, sentTo]).toEqual([7, profile.phone]);
  expect(await send({ codeId, pincode: '123456' })).toBe(true);
  expect(app.bodies()).toMatchObject([
    { email: 'new@example.com', current_password: 'secret', code: '' },
    { email: 'new@example.com', current_password: 'secret', code: '123456', code_id: 7 },
  ]);
});

test.each([
  ['a lost connection', undefined, 2],
  ['a refusal', [400, { code: '-1', message: 'Wrong password' }], 1],
] as const)('after %s the password is asked for again only if it was wrong', async (_, answer, requests) => {
  const app = await openForm({ email: 'new@example.com' }, answer && { [WRITE]: answer });
  app.typePassword('secret');
  await app.store.dispatch(saveProfile());
  await app.store.dispatch(saveProfile());
  expect(app.names().filter((name) => name === WRITE)).toHaveLength(requests);
  expect(app.opened).toHaveLength(2 - requests);
});

describe('a new password', () => {
  const typed = { passwordNew: 'secret1', passwordNewRepeat: 'secret1' };

  test.each([
    ['current_password', {}, ['password', 'passwordNew']],
    ['current_password', { ...typed, passwordNewRepeat: 'secret2' }, ['password', 'passwordNewRepeat']],
    ['verification_code', { passwordNew: 'short', passwordNewRepeat: '' }, ['passwordNew']],
  ])('with the method %s and %o is wrong', async (customer_password_method, fields, wrong) => {
    const app = await openForm(fields);
    app.store.dispatch(setAppState({ prop: 'customerPasswordConfig', value: { customer_password_method } }));
    await app.store.dispatch(savePassword());
    expect(app.form().errorPassword?.map(({ key }) => key)).toEqual(wrong);
    expect(app.names()).toEqual([]);
  });

  const refused = [400, { code: '-1', message: 'The current password is not right' }] as const;
  const changed = [200, { code: '0', message: 'Changed' }] as const;
  test.each([
    ['changed', [changed], 'Changed', ['secret0'], 'secret1'],
    ['changed without an answer', [undefined, changed], done, ['secret0', 'secret1'], 'secret1'],
    ['networkError', [undefined, refused], lost, ['secret0', 'secret1'], 'secret0'],
    // A second wrong password would lock the customer out sooner.
    ['refused', [refused, changed], 'The current password is not right', ['secret0'], 'secret0'],
  ] as const)('that is %s is told and remembered as it is', async (...[, answers, told, tried, left]) => {
    const app = await openForm({ ...typed, password: 'secret0' });
    app.store.dispatch(rememberPassword('secret0', profile.email));
    const rest = [...answers];
    Object.defineProperty(app.answers, CHANGE, { get: () => rest.shift() });
    await app.store.dispatch(savePassword());
    expect(app.told()).toEqual([told]);
    expect(app.bodies()).toMatchObject(
      tried.map((current) => ({ current_password: current, new_password: 'secret1' })),
    );
    expect(app.store.getState().LoginRememberReducer.passwordRememberLogin).toBe(left);
  });

  test.each([
    ['email', 'ana@example.com'],
    ['sms', '612345678'],
  ])('is confirmed by a code: %s goes to what the backend holds', async (code_method, sentTo) => {
    const app = await openForm(
      { ...typed, phone: '699999999', email: 'new@example.com' },
      { [CHANGE]: [400, { code: '-2', code_id: 'c' }] },
    );
    const value = { customer_password_method: 'verification_code', code_method };
    app.store.dispatch(setAppState({ prop: 'customerPasswordConfig', value }));
    await app.store.dispatch(savePassword());
    const opened = app.lastOpened<CodePinParams>();
    expect(opened).toMatchObject({ recoveryPlatform: code_method, sentTo });

    app.answers[CHANGE] = [200, { code: '0' }];
    await opened.send({ codeId: 'c', pincode: '123456' });
    expect(app.bodies()[1]).toMatchObject({ code: '123456', code_id: 'c', new_password: 'secret1' });
    expect(app.form()).toMatchObject({ passwordNew: '', passwordNewRepeat: '', phone: '699999999' });
    expect(app.told()).toEqual([done]);
  });
});

test('the form opens on the profile that is known, also when it can’t be read', async () => {
  const app = await openForm({ name: 'Eva', password: 'secret' });
  app.answers[READ] = [400];
  expect(await app.store.dispatch(openProfile())).toMatchObject({ is: 'refused' });
  expect(app.form()).toMatchObject({ id: '9', name: 'Ana', password: '' });
  expect(app.told()).toEqual([]);
});
