/*
 * Runs the two thunks for a forgotten password against a store with a fake backend. The first test
 * covers how each kind of response ends, in an opened scene or a dialog; the second covers the
 * validation and the body that is sent.
 */
import { createTestApp } from '@/api/backend.fake';
import { strings } from '@/ui/texts';
import { setLoginState } from '../login/login.state';
import { apiPostRememberPassword, requestRecoveryEmail } from './rememberPassword.actions';
import { setRememberPasswordState } from './rememberPassword.state';

const REQUESTED = strings('rememberPassword.passwordAlreadyRequested');

afterEach(() => jest.restoreAllMocks());

// Each row holds the fake response, the parameters of the scenes expected to open, and the
// expected dialogs. An undefined response leaves the endpoint without an answer, which must end as
// a network error.
test.each([
  ['sends a code', [400, { code: '-9', code_id: 8 }], [{ openList: true, codeId: 8 }], []],
  ['responds without a code', [400, { code: '-9', message: 'Call us' }], [], ['Call us']],
  ['sends an e-mail without a code', [200, { code: '0' }], [{ openList: true }], []],
  ['refuses an unknown customer', [400, { code: '-1', message: 'Nobody' }], [], ['Nobody']],
  ['refuses a repeated request', [403, { error: 'passwordAlreadyRequested', response: ['wait'] }], [], [REQUESTED]],
  ['refuses it with a code', [403, { code: '-1', error: 'passwordAlreadyRequested' }], [], [REQUESTED]],
  ["doesn't respond", undefined, [], [strings('error.networkError')]],
] as const)('for a forgotten password, the backend %s', async (_, response, opened, messages) => {
  const app = createTestApp(response ? { 'POST customer/recoverpassword': response } : {}, 'loginPassword');
  await app.store.dispatch(apiPostRememberPassword({ openList: true }));
  expect(app.opened).toEqual(opened.map((params) => ['rememberPasswordMessage', expect.objectContaining(params)]));
  expect(app.dialogs()).toEqual(messages);
  // A flag that stayed true would make requestRecoveryEmail ignore the next attempt.
  expect(app.store.getState().RememberPasswordReducer.isLoading).toBe(false);
});

test('sends the typed address if it is valid', async () => {
  const { store, sent, opened } = createTestApp(
    { 'POST customer/recoverpassword': [400, { code: '-9', code_id: 8 }] },
    'rememberPassword',
  );
  // A phone number left over from the login mustn't be sent along: the body below has null for it.
  store.dispatch(setLoginState({ prop: 'phone', value: '612345678' }));
  for (const value of ['ana@', ' ana+1@example.com ']) {
    store.dispatch(setRememberPasswordState({ prop: 'email', value }));
    await store.dispatch(requestRecoveryEmail());
  }
  // Only one request is expected, because "ana@" fails the validation. The second address loses
  // its outer spaces and is encoded, so + becomes %2B and @ becomes %40.
  expect(sent.map(({ body }) => body)).toEqual([
    { customerLoginCodeRequest: expect.objectContaining({ email: 'ana%2B1%40example.com', phone: null }) },
  ]);
  expect(opened).toEqual([['rememberPasswordMessage', expect.objectContaining({ codeId: 8 })]]);
});
