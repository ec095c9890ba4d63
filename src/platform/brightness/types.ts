/** Sets the maximum brightness. Returns a function that restores it: `useEffect(keepScreenBright, [])`. */
export type KeepScreenBright = () => () => void;
