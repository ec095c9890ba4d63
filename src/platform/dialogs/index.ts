export type * from './types';
import { Alert, AppState, Platform } from 'react-native';
import { inTurn } from './inTurn';

let isDue = false;

const { showDialog, openAgain } = inTurn((title, message, buttons) => {
  isDue = AppState.currentState === 'background';
  if (isDue) return;
  Alert.alert(
    title,
    message,
    buttons.map(({ text, onPress, cancel }) => ({ text, onPress, style: cancel ? 'cancel' : 'default' })),
    { cancelable: false },
  );
});

// Android takes dialogs away with their window, without a word. One that still stands there is replaced.
AppState.addEventListener('change', (state) => {
  if (state === 'active' && (isDue || Platform.OS === 'android')) openAgain();
});

export { showDialog };
