export type WindowSize = { readonly width: number; readonly height: number };

/** The size of the area that the app may draw in, in points. */
export type ReadWindowSize = () => WindowSize;
