/*
 * Merges bought products into the lines of a customer and answers with the recalculated cart. The
 * loop works on a local list, which each accepted product replaces, and setLines is called once at
 * the end. If nothing was accepted, the answer is an error response instead.
 */
import type { Cart } from '@/catalog/cart/cart.state';
import { nameOf } from '../catalog/articles';
import { speak } from '../configuration/texts';
import type { Shopper } from '../purchase';
import { cartFor, refusedCart } from './cartFor';
import { Refusal, linesOf, onTopOf, setLines, wishOf, withNewLine } from './lines';
import type { Line } from './sums';

/** Adds the products of a past purchase to the cart. The message names those that are unavailable. */
export function buyAgain(bought: readonly Line[], shopper: Shopper): Cart | Response {
  const { customer, language } = shopper;
  const say = speak(language);
  const missing: string[] = [];
  let lines = linesOf(customer.id);
  for (const line of bought) {
    try {
      lines = withNewLine(lines, wishOf(onTopOf(lines, line)), shopper);
    } catch (error) {
      // Only a Refusal means that a product is skipped. Any other error ends the call before
      // setLines.
      if (!(error instanceof Refusal)) throw error;
      missing.push(`«${nameOf(line.item.article, language)}»`);
    }
  }
  // This also holds for an empty `bought`, which is refused without calling setLines.
  if (missing.length === bought.length) {
    const message = say('Ahora no tenemos nada de esto.', 'We have none of this right now.');
    return refusedCart(message, shopper);
  }
  setLines(customer.id, lines);
  const rest = missing.join(', ');
  const message = say(
    `Ahora no tenemos ${rest}. Lo demás está en tu carrito.`,
    `We don’t have ${rest} right now. All else is in your cart.`,
  );
  // With nothing missing, `rest` is an empty string and so is the message.
  return { ...cartFor(shopper), message: rest && message };
}
