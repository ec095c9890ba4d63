/** Lets a screen reader announce a text that it wouldn't read automatically. */
export type Announce = (text: string) => void;
