/**
 * Sets the screen to its maximum brightness. Returns a function that restores the previous one, unless another
 * component still needs a bright screen.
 */
export type KeepScreenBright = () => () => void;
