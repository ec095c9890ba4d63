import { createTestApp } from './backend.fake';
import { retryLater } from './retryLater';

test('repeats an action until it succeeds, and a later call replaces the earlier loop', async () => {
  jest.useFakeTimers();
  const { store } = createTestApp({});
  const attempts: string[] = [];
  const start = (id: string, successAt: number) =>
    store.dispatch(
      retryLater('cart', async () => {
        attempts.push(id);
        return attempts.length === successAt;
      }),
    );
  void start('earlier', 0);
  await jest.advanceTimersByTimeAsync(13_000);
  void start('later', 3);
  await jest.advanceTimersByTimeAsync(3_600_000);
  expect(attempts).toEqual(['earlier', 'later', 'later']);
  jest.useRealTimers();
});
