import { openApp } from '@/api/backend.fake';
import { strings } from '@/ui/texts';
import { setLoginState } from '../login/login.state';
import { apiPostRememberPassword, recoverByEmail } from './rememberPassword.actions';
import { setRememberPasswordState } from './rememberPassword.state';

const REQUESTED = strings('rememberPassword.passwordAlreadyRequested');

afterEach(() => jest.restoreAllMocks());

test.each([
  ['sends a code', [400, { code: '-9', code_id: 8 }], [{ openList: true, codeId: 8 }], []],
  ['names no code', [400, { code: '-9', message: 'Call us' }], [], ['Call us']],
  ['sends only an e-mail', [200, { code: '0' }], [{ openList: true }], []],
  ['knows nobody', [400, { code: '-1', message: 'Nobody' }], [], ['Nobody']],
  ['was asked too often', [403, { error: 'passwordAlreadyRequested', response: ['wait'] }], [], [REQUESTED]],
  ['says so with a code', [403, { code: '-1', error: 'passwordAlreadyRequested' }], [], [REQUESTED]],
  ["can't be reached", undefined, [], [strings('error.networkError')]],
] as const)('a forgotten password when the backend %s', async (_, answer, opened, told) => {
  const app = openApp(answer ? { 'POST customer/recoverpassword': answer } : {}, 'loginPassword');
  await app.store.dispatch(apiPostRememberPassword({ openList: true }));
  expect(app.opened).toEqual(opened.map((params) => ['rememberPasswordMessage', expect.objectContaining(params)]));
  expect(app.told()).toEqual(told);
  expect(app.store.getState().RememberPasswordReducer.isLoading).toBe(false);
});

test('the form sends the address that is typed in it, once it is one', async () => {
  const { store, sent, opened } = openApp(
    { 'POST customer/recoverpassword': [400, { code: '-9', code_id: 8 }] },
    'rememberPassword',
  );
  store.dispatch(setLoginState({ prop: 'phone', value: '612345678' }));
  for (const value of ['ana@', ' ana+1@example.com ']) {
    store.dispatch(setRememberPasswordState({ prop: 'email', value }));
    await store.dispatch(recoverByEmail());
  }
  expect(sent.map(({ body }) => body)).toEqual([
    { customerLoginCodeRequest: expect.objectContaining({ email: 'ana%2B1%40example.com', phone: null }) },
  ]);
  expect(opened).toEqual([['rememberPasswordMessage', expect.objectContaining({ codeId: 8 })]]);
});
