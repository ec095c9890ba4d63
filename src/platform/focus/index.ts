import { AccessibilityInfo, Keyboard, Platform, TextInput } from 'react-native';
import type { FocusField, IsTyping, RestoreLostFocus } from './types';

export { sceneMarkerProps } from './types';

/** On Android, a field keeps the focus after the back button has closed the keyboard. */
export const isTyping: IsTyping = () =>
  Keyboard.isVisible() || (Platform.OS === 'ios' && Boolean(TextInput.State.currentlyFocusedInput()));

export const restoreLostFocus: RestoreLostFocus = () => () => {};

/** Text fields get the focus. Other views get that of the screen reader. */
export const focusField: FocusField = (frame, text) =>
  text ? text.focus() : AccessibilityInfo.sendAccessibilityEvent(frame, 'focus');
