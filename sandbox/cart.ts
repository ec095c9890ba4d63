import type { Cart } from '@/catalog/cart/cart.state';
import { getCart, refuseCartChange } from './cart/getCart';
import {
  type LineRequest,
  CartError,
  getCartLines,
  setCartLines,
  takeDiscardedLines,
  withChangedLine,
  withNewLine,
} from './cart/lines';
import { type Line, getLinesSoldIn, getAppliedPromotions, getSubtotal } from './cart/sums';
import { articles, isSoldIn, getArticleName } from './catalog/articles';
import { type StoreAndLanguage, toProduct } from './catalog/products';
import { translator } from './configuration/texts';
import { flag, list, oneOf, optional, record, text } from './contract';
import { discountCodes } from './deductions/discountCode';
import { formatEuros } from './money';
import { operation, refused } from './operation';
import { type Shopper, updateCheckoutChoices } from './checkoutChoices';

/** Applies all changes or none. After a `CartError`, the response contains the unchanged cart. */
function changeCart(
  shopper: Shopper,
  lineRequests: readonly LineRequest[],
  apply: (lines: readonly Line[], lineRequest: LineRequest, locale: StoreAndLanguage) => readonly Line[],
): Cart | Response {
  try {
    const lines = lineRequests.reduce(
      (lines, lineRequest) => apply(lines, lineRequest, shopper),
      getCartLines(shopper.customer.id),
    );
    setCartLines(shopper.customer.id, lines);
    return getCart(shopper);
  } catch (error) {
    if (error instanceof CartError) return refuseCartChange(error.message, shopper);
    throw error;
  }
}

const cartLineSchema = record({
  item_id: text,
  product_id: text,
  qty: text,
  options: list(record({ option_id: text, option_value: text })),
});

const changeContract = {
  token: 'customer',
  query: { fw: optional(oneOf('list')) },
  body: { productItemRequestList: record({ items: list(cartLineSchema) }) },
} as const;

/** Error message for the first product in the cart that exceeds its maximum quantity. */
function findLimitError({ customer, language }: Shopper): string | undefined {
  const translate = translator(language);
  for (const { item, amount } of getCartLines(customer.id)) {
    const { maximum } = item.article;
    if (maximum !== undefined && amount > maximum) {
      const name = getArticleName(item.article, language);
      return translate(
        `De «${name}» puedes llevarte ${maximum} como máximo. Quita ${amount - maximum} para seguir.`,
        `You can buy at most ${maximum} of “${name}”. Take out ${amount - maximum} to go on.`,
      );
    }
  }
  return undefined;
}

/**
 * Removes products from the cart that the new store doesn't sell. Returns a message about them and about the changed
 * price of the rest. The message is empty if nothing changes.
 */
function moveCartFromStore(oldStore: string, { customer, store, language }: Shopper): string {
  const translate = translator(language);
  const listNames = (lines: readonly Line[]) =>
    lines.map(({ item }) => `«${getArticleName(item.article, language)}»`).join(', ');
  const discarded = listNames(takeDiscardedLines(customer.id));
  const before = getLinesSoldIn(getCartLines(customer.id), oldStore);
  const after = getLinesSoldIn(before, store);
  const removed = listNames(before.filter((line) => !after.includes(line)));
  const difference = getSubtotal(after, store) - getSubtotal(after, oldStore);
  setCartLines(customer.id, getLinesSoldIn(getCartLines(customer.id), store));
  return [
    ...(discarded
      ? [
          translate(
            `Esta tienda tiene su propio carrito. Hemos quitado ${discarded}.`,
            `This store has a cart of its own. We have removed ${discarded}.`,
          ),
        ]
      : []),
    ...(removed
      ? [translate(`En tu nueva zona no vendemos ${removed}.`, `In your new area we don't sell ${removed}.`)]
      : []),
    ...(difference > 0
      ? [
          translate(
            `El resto de tu carrito sube ${formatEuros(difference)}.`,
            `The rest of your cart costs ${formatEuros(difference)} more.`,
          ),
        ]
      : []),
    ...(difference < 0
      ? [
          translate(
            `El resto de tu carrito baja ${formatEuros(-difference)}.`,
            `The rest of your cart costs ${formatEuros(-difference)} less.`,
          ),
        ]
      : []),
  ].join(' ');
}

/** Products that customers often forget, by the beginning of their names. */
const essentialProducts = ['Leche', 'Huevos', 'Plátano', 'Pan de molde', 'Aceite', 'Papel higiénico', 'Café'];

function findForgottenProducts({ customer, store }: Shopper) {
  const inCart = getCartLines(customer.id).map(({ item }) => item.article.group);
  return essentialProducts.flatMap((name) => {
    const found = articles.find((article) => article.name.startsWith(name) && isSoldIn(article, store));
    return found && !inCart.includes(found.group) ? [found] : [];
  });
}

export const cartOperations = [
  operation('GET', 'cart', { token: 'customer' }, getCart),

  operation('POST', 'cart/products', changeContract, (shopper) =>
    changeCart(shopper, shopper.body.productItemRequestList.items, withNewLine),
  ),

  operation('PUT', 'cart/products', changeContract, (shopper) =>
    changeCart(shopper, shopper.body.productItemRequestList.items, withChangedLine),
  ),

  operation('POST', 'cart/products/remove', { token: 'customer', body: { itemsIds: list(text) } }, (shopper) => {
    const { customer, body } = shopper;
    setCartLines(
      customer.id,
      getCartLines(customer.id).filter(({ id }) => !body.itemsIds.includes(id)),
    );
    return getCart(shopper);
  }),

  operation('POST', 'cart/products/removeAll', { token: 'customer' }, (shopper) => {
    setCartLines(shopper.customer.id, []);
    return getCart(shopper);
  }),

  operation(
    'POST',
    'cart/coupon',
    { token: 'customer', body: { couponRequest: record({ coupon_code: text, remove: flag }) } },
    (shopper) => {
      const { coupon_code: typed, remove } = shopper.body.couponRequest;
      const translate = translator(shopper.language);
      const code = typed.trim().toUpperCase();
      const discountCode = discountCodes[code];
      if (!remove && !discountCode) {
        return refuseCartChange(translate(`El cupón «${typed}» no existe.`, `There is no coupon “${typed}”.`), shopper);
      }
      if (
        !remove &&
        discountCode &&
        getSubtotal(getCartLines(shopper.customer.id), shopper.store) < discountCode.minimum
      ) {
        const minimum = formatEuros(discountCode.minimum);
        return refuseCartChange(
          translate(`Este cupón es para compras desde ${minimum}.`, `This coupon is for purchases from ${minimum} on.`),
          shopper,
        );
      }
      updateCheckoutChoices(shopper.customer, { code: remove ? undefined : code });
      return getCart(shopper);
    },
  ),

  operation('GET', 'cart/promotions', { token: 'either' }, ({ customer, ...locale }) => ({
    cart_promotions: customer
      ? getAppliedPromotions(getLinesSoldIn(getCartLines(customer.id), locale.store), locale)
      : [],
  })),

  operation('GET', 'cart/dontforget', { token: 'customer' }, (shopper) => ({
    products: findForgottenProducts(shopper).map((article) => toProduct(article, shopper)),
  })),

  operation('GET', '/rest/:store/V1/velmarket-productlimit/checkconditions', { token: 'customer' }, (shopper) => {
    const message = findLimitError(shopper);
    return message === undefined ? { code: '0', message: '' } : refused({ code: '-1', message });
  }),

  operation('GET', 'customer/cart/modifications', { token: 'customer', query: { old_store_code: text } }, (shopper) => {
    const { old_store_code: oldStore } = shopper.query;
    const message = oldStore === '' ? '' : moveCartFromStore(oldStore, shopper);
    return { code: message ? '-6' : '0', message };
  }),
];
