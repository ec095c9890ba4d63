import type { TextInputInstance, ViewInstance } from 'react-native';

/**
 * Keeps the place of a customer who uses the keyboard or a screen reader, for as long as the app runs: phones do it by
 * themselves. Returns how to stop.
 */
export type KeepFocus = () => () => void;

/** Goes into a form's field: to its text, if it has one, or to the control in its frame. */
export type FocusField = (frame: ViewInstance, text?: TextInputInstance | null) => void;

/** Whether the customer is in a field: what opens by itself would take letters from them. */
export type IsTyping = () => boolean;

/** Marks what is shown as a whole, such as a scene: it keeps its own place. */
export const sceneMark = { dataSet: { scene: '' } };
