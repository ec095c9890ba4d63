import { openApp } from '@/api/backend.fake';
import { strings } from '@/ui/texts';
import { apiPostRememberPassword } from './rememberPassword.actions';

const REQUESTED = strings('rememberPassword.passwordAlreadyRequested');

afterEach(() => jest.restoreAllMocks());

test.each([
  ['sends a code', [400, { code: '-9', code_id: 8 }], [{ openList: true, codeId: '8' }], []],
  ['sends only an e-mail', [200, { code: '0' }], [{ openList: true }], []],
  ['knows nobody', [400, { code: '-1', message: 'Nobody' }], [], ['Nobody']],
  ['was asked too often', [403, { error: 'passwordAlreadyRequested', response: ['wait'] }], [], [REQUESTED]],
  ["can't be reached", undefined, [], [strings('error.networkError')]],
] as const)('a forgotten password when the backend %s', async (_, answer, opened, told) => {
  const app = openApp(answer ? { 'POST customer/recoverpassword': answer } : {}, 'loginPassword');
  await app.store.dispatch(apiPostRememberPassword({ openList: true }));
  expect(app.opened).toEqual(opened.map((params) => ['rememberPasswordMessage', expect.objectContaining(params)]));
  expect(app.told()).toEqual(told);
  expect(app.store.getState().RememberPasswordReducer.isLoading).toBe(false);
});
