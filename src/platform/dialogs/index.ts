export type * from './types';
import { Alert } from 'react-native';
import type { ShowDialog } from './types';

export const showDialog: ShowDialog = (title, message, buttons) =>
  Alert.alert(
    title,
    message,
    buttons.map(({ text, onPress, cancel }) => ({ text, onPress, style: cancel ? 'cancel' : 'default' })),
    { cancelable: false },
  );
