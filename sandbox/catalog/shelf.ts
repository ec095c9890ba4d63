import type { DrawProduct } from '../pictures/packs';
import type { Maker, Tag } from './attributes';
import type { Choice } from './choices';
import type { Deal } from './deals';

/** Text in Spanish and English: "Leche / Milk". */
export type BilingualText = `${string} / ${string}`;

/** Price in euros, or the prices before and during an offer. */
export type Price = number | readonly [before: number, now: number];

type Measure = `${number} ${'g' | 'kg' | 'ml' | 'cl' | 'L' | 'uds.'}`;
/** Content of a pack, or "kg" for products sold by weight. */
export type Size = 'kg' | Measure | `${number} x ${Measure}`;

export type ArticleDetails = {
  tags?: readonly Tag[];
  deal?: Deal;
  /** Points earned by a pack or a kilogram. */
  points?: number;
  /** Minimum quantity, in units or grams. */
  minimum?: number;
  /** Maximum units per purchase. The cart can contain more, but the check before the checkout then fails. */
  maximum?: number;
  /** Units or kilograms in stock. Default: plenty. */
  stock?: number;
  /** Usual weight of a piece in grams. Set it if a product is sold both by weight and by the piece. */
  piece?: number;
  choices?: readonly Choice[];
  about?: BilingualText;
};

/** A row of the assortment: one product or, if `price` lists several brands, one product for each brand. */
export type Row = readonly [
  name: BilingualText,
  size: Size,
  price: Price | Readonly<Partial<Record<Maker, Price>>>,
  picture: DrawProduct,
  more?: ArticleDetails,
];

/** A category with products or subcategories. */
export type Shelf = {
  name: BilingualText;
  /** Tags of all its products. */
  tags?: readonly Tag[];
  /** Advice on the product page, such as "Keep it in a cool, dry place". */
  personalCare?: BilingualText;
} & ({ rows: readonly Row[] } | { shelves: readonly Shelf[] });

/** A top-level category. */
export type Department = Shelf & {
  icon: string;
  /** Shows its subcategories as filters above the products, not as menu entries. */
  filters?: true;
};
