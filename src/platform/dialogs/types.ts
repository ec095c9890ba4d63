export type DialogButton = { text: string; onPress?: () => void; cancel?: boolean };

/**
 * Opens a dialog that only its buttons close: neither a tap beside it nor the back key does. While another is open, it
 * waits for that one's answer.
 */
export type ShowDialog = (title: string, message: string, buttons: readonly DialogButton[]) => void;
