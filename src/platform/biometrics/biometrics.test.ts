import * as LocalAuthentication from 'expo-local-authentication';
import { biometrics } from './index';

jest.mock('expo-local-authentication', () => ({ authenticateAsync: jest.fn(), cancelAuthenticate: jest.fn() }));

const ask = () => biometrics.confirm({ title: 'Who are you?', description: '', cancel: 'Cancel' });
const phone = jest.mocked(LocalAuthentication);

test('a question that a phone has dropped without an answer stands in the way of no other', async () => {
  let isStuck = true;
  phone.cancelAuthenticate.mockImplementation(async () => void (isStuck = false));
  phone.authenticateAsync.mockImplementation(async () =>
    isStuck ? { success: false, error: 'app_cancel' } : { success: true },
  );
  expect(await ask()).toBe(true);
});

test('a phone that can neither ask nor clear a question has confirmed nothing', async () => {
  phone.cancelAuthenticate.mockRejectedValue(new Error('Unavailable'));
  phone.authenticateAsync.mockResolvedValueOnce({ success: true }).mockRejectedValueOnce(new Error('No activity'));
  expect([await ask(), await ask()]).toEqual([true, false]);
});
