/** Lets a mouse pull a horizontal scroller, where fingers do it by themselves. Returns how to stop. */
export type DragScroll = (scroller: unknown) => () => void;
