import { useSyncExternalStore } from 'react';
import { Keyboard, useWindowDimensions } from 'react-native';

function subscribe(onChange: () => void) {
  const listeners = [
    Keyboard.addListener('keyboardDidShow', onChange),
    Keyboard.addListener('keyboardDidHide', onChange),
  ];
  return () => listeners.forEach((listener) => listener.remove());
}

/** Returns the height of the window above the keyboard, in points. */
export const useHeightAboveKeyboard = (): number =>
  useWindowDimensions().height - useSyncExternalStore(subscribe, () => Keyboard.metrics()?.height ?? 0);
