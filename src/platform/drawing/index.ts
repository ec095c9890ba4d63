import type { Redraw } from './types';

export const setPathData: Redraw = (line, course) => line?.setNativeProps({ d: course });
