import type { SelectorRow } from '@/app/scenes';

/** The rows of the list selector, out of shops, pickup points, lockers or countries. */
export const getArraySelectorLightBox = (list: readonly SelectorRow[]): SelectorRow[] =>
  list.map(({ id, name, address }) => ({ id, name, address }));
