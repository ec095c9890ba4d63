import type { Cart } from '@/catalog/cart/cart.state';
import { articles, isSoldIn } from '../catalog/articles';
import { type StoreAndLanguage, findItemById, getMinimumQuantity } from '../catalog/products';
import { type Line, toCartItem, countCartPieces, getTotalPoints, getTotalDiscount, getSubtotal } from '../cart/sums';
import { translator } from '../configuration/texts';
import { timeInDays } from '../days';
import { formatEuros } from '../money';
import { defaultStore } from '../places';

/** Available articles without options to choose. */
const simpleArticles = articles.filter(
  ({ choices, stock, ...article }) => !choices && stock !== 0 && isSoldIn({ ...article, stock }, defaultStore),
);

/** Sample products. The same seed always gives the same ones. */
function createSampleLines(seed: number): Line[] {
  return Array.from({ length: 2 + ((seed * 5) % 11) }, (_, index) => {
    const article = simpleArticles[(seed * 37 + index * 101) % simpleArticles.length];
    const item = article && (findItemById(article.id) ?? findItemById(`${article.id}-KG`));
    if (!item) throw new Error('The assortment is empty');
    const pieces = 1 + ((seed + index) % 3);
    const amount = Math.max(item.unit === 'KG' ? 350 * pieces : pieces, getMinimumQuantity(item));
    return { id: `${seed}${index}`, item, amount, chosen: {} };
  });
}

/** Cart response for a past purchase. Shipping is in cents. */
function createPastCart(lines: readonly Line[], shipping: number | undefined, locale: StoreAndLanguage): Cart {
  const subtotal = getSubtotal(lines, locale.store);
  const saved = getTotalDiscount(lines, locale.store);
  return {
    items: lines.map((line) => toCartItem(line, locale)),
    subtotal: formatEuros(subtotal),
    discount_amount: formatEuros(saved ? -saved : 0),
    discount_description: saved ? translator(locale.language)('Promociones', 'Promotions') : '',
    shipping_amount: formatEuros(shipping ?? 0),
    grand_total: formatEuros(subtotal - saved + (shipping ?? 0)),
    total_items_qty: countCartPieces(lines),
    total_vemitos_qty: String(getTotalPoints(lines)),
  };
}

export type PastPurchase = {
  isOnline: boolean;
  time: number;
  lines: readonly Line[];
  cart: (language: StoreAndLanguage['language']) => Cart;
};

const SHIPPING_CENTS = 595;

/** A sample purchase from this many days ago. The same seed always gives the same products. */
export function createPastPurchase(seed: number, days: number, isOnline = false): PastPurchase {
  const lines = createSampleLines(seed);
  return {
    isOnline,
    time: new Date(timeInDays(-days)).setHours(9 + ((seed * 7) % 12), (seed * 17) % 60, 0, 0),
    lines,
    cart: (language) => createPastCart(lines, isOnline ? SHIPPING_CENTS : undefined, { store: defaultStore, language }),
  };
}

/** Two years of purchases, about one per week. Every fourth one is online. */
export const createPastPurchases = (customer: number): PastPurchase[] =>
  Array.from({ length: 104 }, (_, week) =>
    // The latest of these online orders arrives today.
    createPastPurchase(customer + week, week === 1 ? 1 : week * 7 + 2 + (week % 3), week % 4 === 1),
  );
