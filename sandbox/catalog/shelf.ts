import type { Picture } from '../pictures/packs';
import type { Maker, Tag } from './attributes';
import type { Choice } from './choices';
import type { Deal } from './deals';

/** A name in Spanish and in English. */
export type Names = `${string} / ${string}`;

/** Euros; with an offer, what it cost before and what it costs now. */
export type Price = number | readonly [before: number, now: number];

type Measure = `${number} ${'g' | 'kg' | 'ml' | 'cl' | 'L' | 'uds.'}`;
/** What one pack holds. "kg" for what is weighed at the counter. */
export type Size = 'kg' | Measure | `${number} x ${Measure}`;

export type More = {
  tags?: readonly Tag[];
  deal?: Deal;
  /** The points that a pack, or a kilogram, earns. */
  points?: number;
  /** The least that can be bought: units, or grams. */
  least?: number;
  /** The most that one customer may buy. */
  most?: number;
  /** What is left of it; plenty, if left out. */
  stock?: number;
  /** The grams of one piece, of what is weighed but can also be bought by the piece. */
  piece?: number;
  choices?: readonly Choice[];
  about?: Names;
};

/** A line of the assortment: as many products as it has makers. */
export type Row = readonly [
  name: Names,
  size: Size,
  price: Price | Readonly<Partial<Record<Maker, Price>>>,
  picture: Picture,
  more?: More,
];

/** A category: products, or further categories. */
export type Shelf = {
  name: Names;
  /** What all of its products are. */
  tags?: readonly Tag[];
  /** How to keep its products. */
  care?: Names;
} & ({ rows: readonly Row[] } | { shelves: readonly Shelf[] });

/** A category of the first level. */
export type Department = Shelf & {
  icon: string;
  /** Its categories filter its list, instead of unfolding under it. */
  filters?: true;
};
