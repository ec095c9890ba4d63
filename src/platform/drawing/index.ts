import type { Redraw } from './types';

export const redraw: Redraw = (line, course) => line?.setNativeProps({ d: course });
