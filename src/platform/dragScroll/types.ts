/** Lets customers drag a horizontal list with the mouse. Returns a function that stops it. Does nothing on phones. */
export type EnableDragScroll = (scroller: unknown) => () => void;
