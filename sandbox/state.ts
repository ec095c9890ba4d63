const returns: (() => void)[] = [];

/** State that lasts between requests, in `now`. `resetState` restores the result of `createInitial`. */
export function resettable<T>(start: () => T): { now: T } {
  const state = { now: start() };
  returns.push(() => {
    state.now = start();
  });
  return state;
}

export function resetState(): void {
  for (const returnToStart of returns) returnToStart();
}
