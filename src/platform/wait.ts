/** Resolves after so many milliseconds. While the phone shows another app, no time passes. */
export const wait = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });
