import { getBrightnessAsync, restoreSystemBrightnessAsync, setBrightnessAsync } from 'expo-brightness';
import { AppState, Platform } from 'react-native';
import type { Brighten } from './types';

/** How many need a bright screen. */
let askers = 0;
/** How bright an iPhone was, while it is brighter than that. */
let before: number | undefined;
let last = Promise.resolve();

/**
 * On Android only the app's own window gets brighter, and then follows the customer's setting again. How bright it was,
 * many a phone can't say that sets its light by itself.
 */
const adjustWindow = () => (askers > 0 ? setBrightnessAsync(1) : restoreSystemBrightnessAsync());

/** On an iPhone the brightness is that of all apps: it goes back whenever another one may be seen. */
async function adjustPhone() {
  const isNeeded = askers > 0 && AppState.currentState === 'active';
  if (isNeeded === (before !== undefined)) return;
  if (before === undefined) {
    before = await getBrightnessAsync();
    await setBrightnessAsync(1);
    return;
  }
  await setBrightnessAsync(before);
  before = undefined;
}

/** One step after the other: a brightness that is read in the middle of another step is nobody's own. */
function follow(): void {
  last = last
    .then(Platform.OS === 'android' ? adjustWindow : adjustPhone)
    .catch((error: unknown) => console.log('The brightness stays as it is', error));
}

export const keepScreenBright: Brighten = () => {
  askers += 1;
  const watch = AppState.addEventListener('change', follow);
  follow();
  return () => {
    askers -= 1;
    watch.remove();
    follow();
  };
};
