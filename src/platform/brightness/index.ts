import { getBrightnessAsync, restoreSystemBrightnessAsync, setBrightnessAsync } from 'expo-brightness';
import { AppState, Platform } from 'react-native';
import type { Brighten } from './types';

/** How many need a bright screen. */
let askers = 0;
/** How bright it was, while it is brighter than that. */
let before: number | undefined;
let last = Promise.resolve();

/** On an iPhone the brightness is that of all apps: it goes back whenever another one may be seen. */
const isNeeded = () => askers > 0 && (Platform.OS === 'android' || AppState.currentState === 'active');

async function adjust() {
  if (isNeeded() === (before !== undefined)) return;
  if (before === undefined) {
    before = await getBrightnessAsync();
    await setBrightnessAsync(1);
    return;
  }
  // Android's screen then follows the customer's own setting again.
  await (Platform.OS === 'android' ? restoreSystemBrightnessAsync() : setBrightnessAsync(before));
  before = undefined;
}

/** One step after the other: a brightness that is read in the middle of another step is nobody's own. */
function follow(): void {
  last = last.then(adjust).catch((error: unknown) => console.log('The brightness stays as it is', error));
}

export const brighten: Brighten = () => {
  askers += 1;
  const watch = AppState.addEventListener('change', follow);
  follow();
  return () => {
    askers -= 1;
    watch.remove();
    follow();
  };
};
