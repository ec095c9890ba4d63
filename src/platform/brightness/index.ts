import { getBrightnessAsync, restoreSystemBrightnessAsync, setBrightnessAsync } from 'expo-brightness';
import { AppState, Platform } from 'react-native';
import type { KeepScreenBright } from './types';

/** Number of components that need a bright screen. */
let brightScreenRequests = 0;
/** Previous brightness of an iPhone. `undefined` unless the app has changed it. */
let previousBrightness: number | undefined;
let queue = Promise.resolve();

/**
 * Android changes the brightness of the app's window only, and can restore it. Don't read it first: that can fail with
 * automatic brightness.
 */
const updateAndroidBrightness = () =>
  brightScreenRequests > 0 ? setBrightnessAsync(1) : restoreSystemBrightnessAsync();

/** On iPhones, the brightness applies to all apps, so it is restored whenever the app isn't active. */
async function updateIphoneBrightness() {
  const isNeeded = brightScreenRequests > 0 && AppState.currentState === 'active';
  if (isNeeded === (previousBrightness !== undefined)) return;
  if (previousBrightness === undefined) {
    previousBrightness = await getBrightnessAsync();
    await setBrightnessAsync(1);
    return;
  }
  await setBrightnessAsync(previousBrightness);
  previousBrightness = undefined;
}

/** Runs the changes one at a time. Otherwise, the app could store its own brightness as the previous one. */
function updateBrightness(): void {
  queue = queue
    .then(Platform.OS === 'android' ? updateAndroidBrightness : updateIphoneBrightness)
    .catch((error: unknown) => console.log('Could not change the brightness', error));
}

export const keepScreenBright: KeepScreenBright = () => {
  brightScreenRequests += 1;
  const watch = AppState.addEventListener('change', updateBrightness);
  updateBrightness();
  return () => {
    brightScreenRequests -= 1;
    watch.remove();
    updateBrightness();
  };
};
