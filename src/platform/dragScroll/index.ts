/*
 * Does nothing, and returns a stop function that does nothing.
 */
import type { EnableDragScroll } from './types';

export const enableDragScroll: EnableDragScroll = () => () => undefined;
