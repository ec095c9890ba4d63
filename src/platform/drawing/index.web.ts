import type { SetPathData } from './types';

/** Browser version of `Path`, with its SVG element. */
type PathWithElement = { readonly elementRef?: { readonly current: SVGElement | null } };

export const setPathData: SetPathData = (path, data) =>
  (path as PathWithElement | null)?.elementRef?.current?.setAttribute('d', data);
