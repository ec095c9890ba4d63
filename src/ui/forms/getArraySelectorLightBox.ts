import type { SelectorRow } from '@/app/scenes';

/** Turns shops, pickup points, lockers or countries into rows of `LightBoxSelector`. */
export const getArraySelectorLightBox = (list: readonly SelectorRow[]): SelectorRow[] =>
  list.map(({ id, name, address }) => ({ id, name, address }));
