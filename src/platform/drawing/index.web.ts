import type { SetPathData } from './types';

/** Browser version of `Path`, with its SVG element. */
type SvgPath = { readonly elementRef?: { readonly current: SVGElement | null } };

export const setPathData: SetPathData = (path, data) =>
  (path as SvgPath | null)?.elementRef?.current?.setAttribute('d', data);
