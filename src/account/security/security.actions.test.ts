/*
 * Runs the thunks that load and save the security settings against a scripted backend, then checks
 * the requests, the dialogs and what the device remembers. `open` prepares a customer and returns
 * helpers; a test flips switches with `choose`, edits `responses` and dispatches `saveSecurity`. A
 * save that waits for a password or a held answer stays pending, so those tests keep its promise,
 * flush, change the answers and only then let it continue. The order of steps matters: an answer
 * must be in place before the request that uses it.
 */
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
import { firstFailure } from '@/api/result';
import type { SceneKey } from '@/app/router/sceneKeys';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { getCustomerInfoSuccess } from '../accessData/accessData.state';
import { strings } from '@/ui/texts';
import type { TypedCode } from '../account.endpoints';
import { rememberPassword, rememberProfile } from '../login/loginRemember.actions';
import { setUserAccessToken } from '../session/user.state';
import { loadSecuritySettings, resetSecurityForm, saveSecurity } from './security.actions';
import { setSecurityState } from './security.state';

const FETCH = 'GET customer/security';
const SAVE = 'PUT customer/security';
const profile = { id: '7', firstname: 'Ana', email: 'ana@example.com', phone: '612345678', phone_country: 'ES' };

/**
 * Drops `readonly`, so that a test can replace or delete answers after the app has been created
 * with the same object.
 */
type Changing = { -readonly [Name in keyof FakeResponses]: FakeResponses[Name] };

/** Opens the settings of a customer whom the device remembers, with or without a password. */
function open(password: string, scene: SceneKey = 'myAccountSecurity') {
  // Saving has no answer by default, so a save fails until the test supplies one.
  const responses: Changing = { [FETCH]: [200, { two_step_verification: false }] };
  const app = createTestApp(responses, scene);
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(getCustomerInfoSuccess(profile));
  dispatch(rememberPassword(password, profile.email));
  // Must follow `getCustomerInfoSuccess`, because it remembers the profile that this action has
  // put in the store.
  dispatch(rememberProfile(getState().AccessDataReducer));
  const choose = (prop: 'fingerPrintActive' | 'rememberActiveSession' | 'twoStepVerification', value: boolean) =>
    dispatch(setSecurityState({ prop, value }));
  return {
    ...app,
    responses,
    choose,
    remembered: () => getState().LoginRememberReducer,
    // Picks the settings out of each save request, in the order sent, so a repeated save shows up
    // as a second entry.
    saves: () =>
      app.sent.flatMap(({ name, body }) =>
        name === SAVE ? [(body as { customerSecurity: { password: string } }).customerSecurity] : [],
      ),
    /** Answers the question for the password. An empty password cancels the question. */
    typePassword: async (typed: string) => {
      // Removes the light box from the list. If none was opened, `key` is undefined and the next
      // line fails.
      const [key, params] = app.opened.pop() ?? [];
      expect(key).toBe('lightBoxPassword');
      // The password must be in the store before `onGone` runs, as the waiting save then continues
      // with it.
      dispatch(setCheckoutState({ prop: 'password', value: typed }));
      (params as { onGone: () => void }).onGone();
      await flushPromises();
    },
  };
}

afterEach(() => jest.restoreAllMocks());

test('forgets a remembered password that is wrong, and remembers the one that is typed instead', async () => {
  const app = open('old one');
  app.choose('fingerPrintActive', true);
  // In a save, this code leads to the question for the password, although `AuthResponseCode` lists
  // the same value with another meaning.
  app.responses[SAVE] = [400, { code: '-3' }];
  // Not awaited yet: the promise settles only after the question has been answered, so awaiting it
  // here would block the test.
  const saving = app.store.dispatch(saveSecurity());
  await flushPromises();
  expect(app.remembered().passwordRememberLogin).toBe('');
  // The pending save doesn't include this change.
  app.choose('fingerPrintActive', false);
  // Set before the password is typed, because typing sends the second request at once.
  app.responses[SAVE] = [200, { code: '0', message: 'Saved' }];
  await app.typePassword('new one');
  expect([await saving, app.dialogs()]).toEqual([true, ['Saved']]);
  expect(app.saves()).toEqual([
    expect.objectContaining({ password: 'old one', finger_print_active: true }),
    expect.objectContaining({ password: 'new one', finger_print_active: true }),
  ]);
  expect(app.remembered()).toMatchObject({
    passwordRememberLogin: 'new one',
    passwordOwnerRememberLogin: profile.email,
  });
  // The typed password is only passed through the checkout's state and must not stay there.
  expect(app.store.getState().CheckoutReducer.password).toBe('');
});

test('after a refusal for another reason, keeps the remembered password, but the next save asks for it', async () => {
  const app = open('old one');
  app.choose('fingerPrintActive', true);
  app.responses[SAVE] = [400, { code: '-1', message: 'Not like this' }];
  expect(await app.store.dispatch(saveSecurity())).toBe(false);
  expect([app.dialogs(), app.remembered().passwordRememberLogin]).toEqual([['Not like this'], 'old one']);
  // The refusal above left 'old one' on the device, but this save sends an empty password, and the
  // backend's answer then opens the question.
  app.responses[SAVE] = [400, { code: '-3' }];
  const saving = app.store.dispatch(saveSecurity());
  await flushPromises();
  app.responses[SAVE] = [200, { code: '0' }];
  await app.typePassword('new one');
  expect(await saving).toBe(true);
  expect(app.saves().map(({ password }) => password)).toEqual(['old one', '', 'new one']);
  expect(app.remembered().passwordRememberLogin).toBe('new one');
});

test('shows the saved switches if the customer returns while they are being saved', async () => {
  const app = open('secret');
  app.responses[SAVE] = [200, { code: '0' }];
  app.responses['GET customer/info'] = [200, profile];
  app.choose('twoStepVerification', true);
  const respond = app.hold(SAVE);
  const saving = app.store.dispatch(saveSecurity());
  await flushPromises();
  // Repeats what the screen does when it is opened again: reset first, then load.
  app.store.dispatch(resetSecurityForm());
  await app.store.dispatch(loadSecuritySettings());
  const switches = () => app.store.getState().SecurityReducer;
  // The backend still answers false for the second step, so true can only come from the pending
  // save.
  expect(switches()).toMatchObject({ isLoadingPutCustomerSecurity: true, twoStepVerification: true });
  respond();
  await saving;
  expect(switches()).toMatchObject({ isLoadingPutCustomerSecurity: false, twoStepVerification: true });
});

test('forgets the customer and the password only after the change has been saved', async () => {
  const app = open('secret');
  const before = app.remembered();
  // No answer is set for this save, so it fails with one dialog and leaves the remembered data
  // alone.
  await app.store.dispatch(saveSecurity());
  expect([app.remembered(), app.dialogs().length]).toEqual([before, 1]);
  app.responses[SAVE] = [200, { code: '0' }];
  await app.store.dispatch(saveSecurity());
  // Joining gives an empty text only if no field holds a visible value; even a remaining `false`
  // would show up as a word.
  expect(Object.values(app.remembered()).join('')).toBe('');
});

test('keeps a setting that another device has changed, also while the customer types the password', async () => {
  const app = open('');
  await app.store.dispatch(loadSecuritySettings());
  app.choose('rememberActiveSession', false);
  // Another device turns the second step on after the load. The customer hasn't touched that
  // switch, so the save has to send this newer value, not the loaded one.
  app.responses[FETCH] = [200, { two_step_verification: true }];
  app.responses[SAVE] = [400, { code: '-3' }];
  const saving = app.store.dispatch(saveSecurity());
  await flushPromises();
  app.responses[FETCH] = [200, { two_step_verification: false }];
  app.responses[SAVE] = [200, { code: '0' }];
  await app.typePassword('secret');
  expect(await saving).toBe(true);
  // The first request carries true, as fetched before it, and the second false, as changed during
  // the question. The customer's own choice is the same in both.
  expect(app.saves()).toMatchObject(
    [true, false].map((two_step_verification) => ({ two_step_verification, remember_active_session: false })),
  );
});

test('changes nothing if the customer cancels the question for the password', async () => {
  const app = open('');
  // The status is 200 here, yet the question still opens: the code in the body decides, not the
  // status.
  app.responses[SAVE] = [200, { code: '-3', message: '' }];
  const before = app.remembered();
  const saving = app.store.dispatch(saveSecurity());
  await flushPromises();
  await app.typePassword('');
  expect([await saving, app.saves().length, app.remembered()]).toEqual([false, 1, before]);
});

test("doesn't ask for the password if the customer has left the screen, but says that nothing was saved", async () => {
  // With another scene open, the save must not put a light box over it; a dialog reports the
  // failure instead.
  const app = open('', 'cart');
  app.responses[SAVE] = [400, { code: '-3' }];
  expect(await app.store.dispatch(saveSecurity())).toBe(false);
  expect([app.opened, app.dialogs()]).toEqual([[], [strings('myAccount.securityNotSaved')]]);
});

test("reports a change as saved if the backend has applied it, although it refuses the phone's automatic retry", async () => {
  const app = open('secret');
  app.choose('twoStepVerification', true);
  app.responses[SAVE] = [400, { code: '-1', message: 'Wrong code' }];
  expect(await app.store.dispatch(saveSecurity())).toBe(false);
  const respond = app.hold(SAVE);
  const saving = app.store.dispatch(saveSecurity());
  await flushPromises();
  // Changed only while the save is held, so the settings read false before the request and true
  // after its refusal. Finding the wanted value there turns the refusal into a success. In the
  // first save the value was still false, so the refusal stood.
  app.responses[FETCH] = [200, { two_step_verification: true }];
  respond();
  expect(await saving).toBe(true);
  expect(app.dialogs()).toEqual(['Wrong code', 'The data was updated successfully']);
});

test.each([200, 400])('if a code is required with the status %s, sends it with the same password', async (status) => {
  const app = open('secret');
  app.responses[SAVE] = [status, { code: '-2', code_id: 5 }];
  // Resolves to false without waiting for the code; the function `send`, given to the code's
  // screen, finishes the job.
  expect(await app.store.dispatch(saveSecurity())).toBe(false);
  const [[key, params] = []] = app.opened;
  expect([key, params]).toEqual(['codePin', expect.objectContaining({ codeId: 5, sentTo: profile.phone })]);
  app.responses[SAVE] = [200, { code: '0' }];
  const { send } = params as { send: (code: TypedCode) => Promise<boolean> };
  expect(await send({ codeId: 5, pincode: '123456' })).toBe(true);
  // Index 1 is the request made by `send`: it repeats the settings and the password and adds the
  // code with its id.
  expect(app.saves()[1]).toMatchObject({ code: '123456', code_id: 5, password: 'secret' });
});

test('shows the switches as saved on the device and in the account', async () => {
  const app = open('secret');
  app.responses['GET customer/info'] = [200, profile];
  // Without an answer the load must report a failure, not show the second step as off.
  delete app.responses[FETCH];
  expect(firstFailure(await app.store.dispatch(loadSecuritySettings()))).toEqual({ is: 'networkError' });
  // The backend may send the flag as text; '1' has to count as on. The other two switches are on
  // because the device remembers the customer and a password.
  app.responses[FETCH] = [200, { two_step_verification: '1' }];
  expect(firstFailure(await app.store.dispatch(loadSecuritySettings()))).toBeUndefined();
  expect(app.store.getState().SecurityReducer).toMatchObject({
    fingerPrintActive: true,
    rememberActiveSession: true,
    twoStepVerification: true,
  });
});
