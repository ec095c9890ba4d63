import type { SetPathData } from './types';

/** The component that browsers render instead of the native view. */
type SvgPath = { readonly elementRef?: { readonly current: SVGElement | null } };

export const setPathData: SetPathData = (path, data) =>
  (path as SvgPath | null)?.elementRef?.current?.setAttribute('d', data);
