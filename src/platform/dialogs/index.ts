export type * from './types';
import { Alert, AppState, Platform } from 'react-native';
import { createDialogQueue } from './createDialogQueue';

let isPostponed = false;

/** Ignores accidental taps: an answer within this time was meant for the screen behind the dialog. In milliseconds. */
const MIN_READING_TIME = 400;

const { showDialog, openAgain } = createDialogQueue((title, message, buttons) => {
  isPostponed = AppState.currentState === 'background';
  if (isPostponed) return;
  const openedAt = performance.now();
  const ignoreAccidentalTap = (onPress?: () => void) => () =>
    performance.now() - openedAt < MIN_READING_TIME ? openAgain() : onPress?.();
  Alert.alert(
    title,
    message,
    buttons.map(({ text, onPress, cancel }) => ({
      text,
      onPress: ignoreAccidentalTap(onPress),
      style: cancel ? 'cancel' : 'default',
    })),
    { cancelable: false },
  );
});

// Android closes dialogs together with their window: open the current dialog again. If it is still open, the new one
// replaces it.
AppState.addEventListener('change', (state) => {
  if (state === 'active' && (isPostponed || Platform.OS === 'android')) openAgain();
});

export { showDialog };
