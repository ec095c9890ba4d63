/*
 * Sets `d` directly on the native view; skips a missing path.
 */
import type { SetPathData } from './types';

export const setPathData: SetPathData = (path, data) => path?.setNativeProps({ d: data });
