/** Opens the system's share sheet with a text. It is no failure when the customer closes the sheet. */
export type ShareText = (text: { title: string; message: string }) => Promise<void>;
