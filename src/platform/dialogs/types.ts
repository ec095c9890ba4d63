export type DialogButton = { text: string; onPress?: () => void; cancel?: boolean };

/**
 * Opens a dialog that only its buttons close, not the back button or a tap outside. Waits if another dialog is open.
 */
export type ShowDialog = (title: string, message: string, buttons: readonly DialogButton[]) => void;
