import type { BilingualText } from './shelf';

type DealRule = {
  label: BilingualText;
  about: BilingualText;
  /** Total discount in cents, for a number of pieces at this price each. */
  discount: (pieces: number, cents: number) => number;
};

/** Promotions that depend on the quantity. */
export const dealRules = {
  threeForTwo: {
    label: '3x2 / 3 for 2',
    about: 'Llévate 3 y paga 2 / Take 3, pay for 2',
    discount: (pieces, cents) => Math.floor(pieces / 3) * cents,
  },
  secondHalf: {
    label: '2.ª unidad -50 % / 2nd one -50 %',
    about: 'La segunda unidad, a mitad de precio / The second one at half price',
    discount: (pieces, cents) => Math.floor(pieces / 2) * Math.round(cents / 2),
  },
  fourth: {
    label: '4x3 / 4 for 3',
    about: 'Llévate 4 y paga 3 / Take 4, pay for 3',
    discount: (pieces, cents) => Math.floor(pieces / 4) * cents,
  },
} as const satisfies Readonly<Record<string, DealRule>>;

export type Deal = keyof typeof dealRules;
