import type { Cart } from '@/catalog/cart/cart.state';
import { articles, isSoldIn } from '../catalog/articles';
import { type StoreAndLanguage, itemOf, minimumOf } from '../catalog/products';
import { type Line, cartItemOf, piecesOf, pointsOn, savedOn, subtotalOf } from '../cart/sums';
import { translator } from '../configuration/texts';
import { inDays } from '../days';
import { euros } from '../money';
import { defaultStore } from '../places';

/** Available articles without options to choose. */
const simpleArticles = articles.filter(
  ({ choices, stock, ...article }) => !choices && stock !== 0 && isSoldIn({ ...article, stock }, defaultStore),
);

/** Sample products. The same seed always gives the same ones. */
function linesOf(seed: number): Line[] {
  return Array.from({ length: 2 + ((seed * 5) % 11) }, (_, index) => {
    const article = simpleArticles[(seed * 37 + index * 101) % simpleArticles.length];
    const item = article && (itemOf(article.id) ?? itemOf(`${article.id}-KG`));
    if (!item) throw new Error('The assortment is empty');
    const pieces = 1 + ((seed + index) % 3);
    const amount = Math.max(item.unit === 'KG' ? 350 * pieces : pieces, minimumOf(item));
    return { id: `${seed}${index}`, item, amount, chosen: {} };
  });
}

/** Cart response for a past purchase. Shipping is in cents. */
function cartOf(lines: readonly Line[], shipping: number | undefined, locale: StoreAndLanguage): Cart {
  const subtotal = subtotalOf(lines, locale.store);
  const saved = savedOn(lines, locale.store);
  return {
    items: lines.map((line) => cartItemOf(line, locale)),
    subtotal: euros(subtotal),
    discount_amount: euros(saved ? -saved : 0),
    discount_description: saved ? translator(locale.language)('Promociones', 'Promotions') : '',
    shipping_amount: euros(shipping ?? 0),
    grand_total: euros(subtotal - saved + (shipping ?? 0)),
    total_items_qty: piecesOf(lines),
    total_vemitos_qty: String(pointsOn(lines)),
  };
}

export type PastPurchase = {
  isOnline: boolean;
  time: number;
  lines: readonly Line[];
  cart: (language: StoreAndLanguage['language']) => Cart;
};

const SHIPPING = 595;

/** A sample purchase from this many days ago. The same seed always gives the same products. */
export function pastPurchase(seed: number, days: number, isOnline = false): PastPurchase {
  const lines = linesOf(seed);
  return {
    isOnline,
    time: new Date(inDays(-days)).setHours(9 + ((seed * 7) % 12), (seed * 17) % 60, 0, 0),
    lines,
    cart: (language) => cartOf(lines, isOnline ? SHIPPING : undefined, { store: defaultStore, language }),
  };
}

/** Two years of purchases, one per week, the latest first. Every fourth one is online. */
export const pastPurchasesOf = (customer: number): PastPurchase[] =>
  Array.from({ length: 104 }, (_, week) =>
    // The latest online order arrives today.
    pastPurchase(customer + week, week === 1 ? 1 : week * 7 + 2 + (week % 3), week % 4 === 1),
  );
