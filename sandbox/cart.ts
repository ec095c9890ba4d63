import type { Cart } from '@/catalog/cart/cart.state';
import { cartFor, refusedCart } from './cart/cartFor';
import { type Wish, Refusal, linesOf, setLines, withChangedLine, withNewLine } from './cart/lines';
import { type Line, deliverable, promotionsOn, subtotalOf } from './cart/sums';
import { articles, isSoldIn, nameOf } from './catalog/articles';
import { type StoreAndLanguage, productOf } from './catalog/products';
import { speak } from './configuration/texts';
import { flag, list, oneOf, optional, record, text } from './contract';
import { discountCodes } from './deductions/discountCode';
import { euros } from './money';
import { operation, refused } from './operation';
import { type Shopper, choose } from './purchase';

/** Applies all changes or none. An error response contains the unchanged cart. */
function change(
  shopper: Shopper,
  wishes: readonly Wish[],
  apply: (lines: readonly Line[], wish: Wish, reader: StoreAndLanguage) => readonly Line[],
): Cart | Response {
  try {
    const lines = wishes.reduce((lines, wish) => apply(lines, wish, shopper), linesOf(shopper.customer.id));
    setLines(shopper.customer.id, lines);
    return cartFor(shopper);
  } catch (error) {
    if (error instanceof Refusal) return refusedCart(error.message, shopper);
    throw error;
  }
}

const line = record({
  item_id: text,
  product_id: text,
  qty: text,
  options: list(record({ option_id: text, option_value: text })),
});

const products = {
  token: 'customer',
  query: { fw: optional(oneOf('list')) },
  body: { productItemRequestList: record({ items: list(line) }) },
} as const;

/** Error message for the first product of which the cart contains more than one customer may buy. */
function overLimit({ customer, language }: Shopper): string | undefined {
  const say = speak(language);
  for (const { item, amount } of linesOf(customer.id)) {
    const { most } = item.article;
    if (most !== undefined && amount > most) {
      const name = nameOf(item.article, language);
      return say(
        `De «${name}» puedes llevarte ${most} como máximo. Quita ${amount - most} para seguir.`,
        `You can buy at most ${most} of “${name}”. Take out ${amount - most} to go on.`,
      );
    }
  }
  return undefined;
}

/** Removes products that the new store doesn't sell. Returns a message about them and about changed prices. */
function moveFrom(oldStore: string, { customer, store, language }: Shopper): string {
  const say = speak(language);
  const before = deliverable(linesOf(customer.id), oldStore);
  const after = deliverable(before, store);
  const gone = before.filter((line) => !after.includes(line)).map(({ item }) => `«${nameOf(item.article, language)}»`);
  const difference = subtotalOf(after, store) - subtotalOf(after, oldStore);
  setLines(customer.id, deliverable(linesOf(customer.id), store));
  return [
    ...(gone.length > 0
      ? [say(`En tu nueva zona no vendemos ${gone.join(', ')}.`, `In your new area we don't sell ${gone.join(', ')}.`)]
      : []),
    ...(difference > 0
      ? [
          say(
            `El resto de tu carrito sube ${euros(difference)}.`,
            `The rest of your cart costs ${euros(difference)} more.`,
          ),
        ]
      : []),
    ...(difference < 0
      ? [
          say(
            `El resto de tu carrito baja ${euros(-difference)}.`,
            `The rest of your cart costs ${euros(-difference)} less.`,
          ),
        ]
      : []),
  ].join(' ');
}

/** Products that customers often forget, by the beginning of their names. */
const essentials = ['Leche', 'Huevos', 'Plátano', 'Pan de molde', 'Aceite', 'Papel higiénico', 'Café'];

function forgotten({ customer, store }: Shopper) {
  const inCart = linesOf(customer.id).map(({ item }) => item.article.group);
  return essentials.flatMap((name) => {
    const found = articles.find((article) => article.name.startsWith(name) && isSoldIn(article, store));
    return found && !inCart.includes(found.group) ? [found] : [];
  });
}

export const cart = [
  operation('GET', 'cart', { token: 'customer' }, cartFor),

  operation('POST', 'cart/products', products, (shopper) =>
    change(shopper, shopper.body.productItemRequestList.items, withNewLine),
  ),

  operation('PUT', 'cart/products', products, (shopper) =>
    change(shopper, shopper.body.productItemRequestList.items, withChangedLine),
  ),

  operation('POST', 'cart/products/remove', { token: 'customer', body: { itemsIds: list(text) } }, (shopper) => {
    const { customer, body } = shopper;
    setLines(
      customer.id,
      linesOf(customer.id).filter(({ id }) => !body.itemsIds.includes(id)),
    );
    return cartFor(shopper);
  }),

  operation('POST', 'cart/products/removeAll', { token: 'customer' }, (shopper) => {
    setLines(shopper.customer.id, []);
    return cartFor(shopper);
  }),

  operation(
    'POST',
    'cart/coupon',
    { token: 'customer', body: { couponRequest: record({ coupon_code: text, remove: flag }) } },
    (shopper) => {
      const { coupon_code: typed, remove } = shopper.body.couponRequest;
      const say = speak(shopper.language);
      const code = typed.trim().toUpperCase();
      const worth = discountCodes[code];
      if (!remove && !worth) {
        return refusedCart(say(`El cupón «${typed}» no existe.`, `There is no coupon “${typed}”.`), shopper);
      }
      if (!remove && worth && subtotalOf(linesOf(shopper.customer.id), shopper.store) < worth.least) {
        const least = euros(worth.least);
        return refusedCart(
          say(`Este cupón es para compras desde ${least}.`, `This coupon is for purchases from ${least} on.`),
          shopper,
        );
      }
      choose(shopper.customer, { code: remove ? undefined : code });
      return cartFor(shopper);
    },
  ),

  operation('GET', 'cart/promotions', { token: 'either' }, ({ customer, ...reader }) => ({
    cart_promotions: customer ? promotionsOn(deliverable(linesOf(customer.id), reader.store), reader) : [],
  })),

  operation('GET', 'cart/dontforget', { token: 'customer' }, (shopper) => ({
    products: forgotten(shopper).map((article) => productOf(article, shopper)),
  })),

  operation('GET', '/rest/:store/V1/velmarket-productlimit/checkconditions', { token: 'customer' }, (shopper) => {
    const message = overLimit(shopper);
    return message === undefined ? { code: '0', message: '' } : refused({ code: '-1', message });
  }),

  operation('GET', 'customer/cart/modifications', { token: 'customer', query: { old_store_code: text } }, (shopper) => {
    const { old_store_code: oldStore } = shopper.query;
    const message = oldStore === '' ? '' : moveFrom(oldStore, shopper);
    return { code: message ? '-6' : '0', message };
  }),
];
