/** Lets a screen reader say what has happened, where nothing that it reads by itself does. */
export type Announce = (text: string) => void;
