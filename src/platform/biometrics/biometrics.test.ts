/*
 * Simulates the phone's authentication dialog to check how `confirm` deals with stuck questions
 * and failing calls. Just the two functions that `confirm` uses are mocked.
 */
import * as LocalAuthentication from 'expo-local-authentication';
import { biometrics } from './index';

jest.mock('expo-local-authentication', () => ({ authenticateAsync: jest.fn(), cancelAuthenticate: jest.fn() }));

const confirm = () => biometrics.confirm({ title: 'Who are you?', description: '', cancel: 'Cancel' });
const phone = jest.mocked(LocalAuthentication);

test('asks again after the phone has dropped a question without an answer', async () => {
  let isStuck = true;
  // The question stays stuck until it is cancelled, so `confirm` must cancel before it asks.
  phone.cancelAuthenticate.mockImplementation(async () => void (isStuck = false));
  phone.authenticateAsync.mockImplementation(async () =>
    isStuck ? { success: false, error: 'app_cancel' } : { success: true },
  );
  expect(await confirm()).toBe(true);
});

test("returns false if the phone can't ask at all", async () => {
  phone.cancelAuthenticate.mockRejectedValue(new Error('Unavailable'));
  // Cancelling fails both times, but only the second question fails too: a failed cancellation
  // alone must not prevent the answer.
  phone.authenticateAsync.mockResolvedValueOnce({ success: true }).mockRejectedValueOnce(new Error('No activity'));
  expect([await confirm(), await confirm()]).toEqual([true, false]);
});
