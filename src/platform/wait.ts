/** Resolves after the given time. Phones pause the timer while the app is in the background. */
export const wait = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });
