const returns: (() => void)[] = [];

/** What the sandbox remembers between requests. `resetState` returns it to what `start` gives. */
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
