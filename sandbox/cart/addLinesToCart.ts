/*
 * Merges bought lines into the stored cart of a customer, one product at a time. Each product has
 * to pass the checks of withNewLine, and those that fail with a CartError are skipped. The result
 * is stored in one step after the loop, and getCart then calculates the response from it.
 */
import type { Cart } from '@/catalog/cart/cart.state';
import { getArticleName } from '../catalog/articles';
import { translator } from '../configuration/texts';
import type { Shopper } from '../checkoutChoices';
import { getCart, refuseCartChange } from './getCart';
import { CartError, getCartLines, withExistingAmount, setCartLines, toLineRequest, withNewLine } from './lines';
import type { Line } from './sums';

/**
 * Adds the products of a past purchase or a shopping list to the cart. The message names those that are unavailable,
 * unless all are.
 */
export function addLinesToCart(bought: readonly Line[], shopper: Shopper): Cart | Response {
  const { customer, language } = shopper;
  const translate = translator(language);
  const missing: string[] = [];
  let lines = getCartLines(customer.id);
  for (const line of bought) {
    try {
      // withNewLine replaces the quantity of a product that the cart already has, so the amounts
      // are added up first: 2 in the cart and 3 bought become a request for "5".
      lines = withNewLine(lines, toLineRequest(withExistingAmount(lines, line)), shopper);
    } catch (error) {
      // Other errors leave the function before setCartLines, so the stored cart stays as it was.
      if (!(error instanceof CartError)) throw error;
      missing.push(`«${getArticleName(line.item.article, language)}»`);
    }
  }
  // An empty `bought` is refused too, since 0 equals 0.
  if (missing.length === bought.length) {
    const message = translate('Ahora no tenemos nada de esto.', 'We have none of this right now.');
    return refuseCartChange(message, shopper);
  }
  setCartLines(customer.id, lines);
  const missingNames = missing.join(', ');
  const message = translate(
    `Ahora no tenemos ${missingNames}. Lo demás está en tu carrito.`,
    `We don’t have ${missingNames} right now. All else is in your cart.`,
  );
  return { ...getCart(shopper), message: missingNames && message };
}
