import { AccessibilityInfo, Keyboard, TextInput } from 'react-native';
import type { FocusField, IsTyping, RestoreLostFocus } from './types';

export { sceneMarkerProps } from './types';

/** In a web view, such as the bank's page, only the open keyboard shows that the customer is typing. */
export const isTyping: IsTyping = () => Boolean(TextInput.State.currentlyFocusedInput()) || Keyboard.isVisible();

export const restoreLostFocus: RestoreLostFocus = () => () => {};

/** Text fields get the focus. Other views get that of the screen reader. */
export const focusField: FocusField = (frame, text) =>
  text ? text.focus() : AccessibilityInfo.sendAccessibilityEvent(frame, 'focus');
