import { AccessibilityInfo, TextInput } from 'react-native';
import type { FocusField, IsTyping, KeepFocus } from './types';

export { sceneMark } from './types';

export const isTyping: IsTyping = () => Boolean(TextInput.State.currentlyFocusedInput());

export const keepFocus: KeepFocus = () => () => {};

/** What isn't typed has no focus of its own on phones: only a screen reader goes there. */
export const focusField: FocusField = (frame, text) =>
  text ? text.focus() : AccessibilityInfo.sendAccessibilityEvent(frame, 'focus');
