/** Opens the system's dialog to share a text. Closing it isn't an error. */
export type ShareText = (text: { title: string; message: string }) => Promise<void>;
