/**
 * Lets customers drag a horizontal carousel with the mouse, page by page. Returns a function that stops it. Does
 * nothing on phones.
 */
export type EnableDragScroll = (scroller: unknown) => () => void;
