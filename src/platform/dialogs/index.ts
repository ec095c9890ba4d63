export type * from './types';
import { Alert, AppState, Platform } from 'react-native';
import { createDialogQueue } from './createDialogQueue';

let isDue = false;

/** Whoever answers sooner has tapped what stood there before the dialog, in milliseconds. */
const READING = 400;

const { showDialog, openAgain } = createDialogQueue((title, message, buttons) => {
  isDue = AppState.currentState === 'background';
  if (isDue) return;
  const openedAt = performance.now();
  const takes = (onPress?: () => void) => () => (performance.now() - openedAt < READING ? openAgain() : onPress?.());
  Alert.alert(
    title,
    message,
    buttons.map(({ text, onPress, cancel }) => ({
      text,
      onPress: takes(onPress),
      style: cancel ? 'cancel' : 'default',
    })),
    { cancelable: false },
  );
});

// Android takes dialogs away with their window, without a word. One that still stands there is replaced.
AppState.addEventListener('change', (state) => {
  if (state === 'active' && (isDue || Platform.OS === 'android')) openAgain();
});

export { showDialog };
