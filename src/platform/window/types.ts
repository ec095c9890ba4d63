export type WindowSize = { readonly width: number; readonly height: number };

/** Returns the size of the area that the app fills, in points. */
export type GetWindowSize = () => WindowSize;
