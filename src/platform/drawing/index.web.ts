import type { Redraw } from './types';

/** What a browser draws in place of the phones' view. */
type Drawn = { readonly elementRef?: { readonly current: SVGElement | null } };

export const setPathData: Redraw = (line, course) =>
  (line as Drawn | null)?.elementRef?.current?.setAttribute('d', course);
