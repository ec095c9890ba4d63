/**
 * Sets the screen to its maximum brightness. Returns a function that restores the previous one:
 * `useEffect(keepScreenBright, [])`.
 */
export type KeepScreenBright = () => () => void;
