import type { DragScroll } from './types';

export const dragScroll: DragScroll = () => () => undefined;
