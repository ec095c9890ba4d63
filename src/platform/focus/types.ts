import type { Ref } from 'react';
import type { TextInputInstance, ViewInstance } from 'react-native';

/**
 * Restores the focus of keyboard and screen reader users when a control or a scene disappears. Phones do this
 * themselves. Returns a function that stops it.
 */
export type RestoreLostFocus = () => () => void;

/** Moves the focus to a field or another view. `text` is its text input, if it has one. */
export type FocusField = (frame: ViewInstance, text?: TextInputInstance | null) => void;

type ControlState = { disabled: boolean; isBusy: boolean };

/** Returns props for a control. A disabled control that is busy keeps the focus. */
export type UseBusyFocus = (
  ref: Ref<ViewInstance> | undefined,
  state: ControlState,
) => { ref: Ref<ViewInstance> | undefined; disabled: boolean };

/** Returns true while the customer may be typing. Don't open anything automatically then. */
export type IsTyping = () => boolean;

/** Marks the view of a scene. In browsers, `restoreLostFocus` remembers the last focus of each scene. */
export const sceneMarkerProps = { dataSet: { scene: '' } };
