const resetters: (() => void)[] = [];

/** State that lasts between requests, in `now`. `resetState` restores the result of `createInitial`. */
export function createResettableState<T>(createInitial: () => T): { now: T } {
  const state = { now: createInitial() };
  resetters.push(() => {
    state.now = createInitial();
  });
  return state;
}

export function resetState(): void {
  for (const reset of resetters) reset();
}
