import { AccessibilityInfo, Keyboard, TextInput } from 'react-native';
import type { FocusField, IsTyping, KeepFocus } from './types';

export { sceneMark } from './types';

/** Of a page that isn't the app's own, such as the bank's, only the keyboard tells. */
export const isTyping: IsTyping = () => Boolean(TextInput.State.currentlyFocusedInput()) || Keyboard.isVisible();

export const keepFocus: KeepFocus = () => () => {};

/** What isn't typed has no focus of its own on phones: only a screen reader goes there. */
export const focusField: FocusField = (frame, text) =>
  text ? text.focus() : AccessibilityInfo.sendAccessibilityEvent(frame, 'focus');
