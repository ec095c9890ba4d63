import { type Id, isSameId } from '@/api/parser';
import type { ChosenOption } from '../product/product.state';
import { toOptionsKey } from './linesToSend';

type Options = readonly Pick<ChosenOption, 'option_value'>[];
/** Without `options`, all lines of the product are compared. */
type AddedLine = { product_id?: Id; qty: number | string; options?: Options };
type Line = { item_id?: Id; product_id?: Id; qty: number | string; custom_options?: Options };

const isSameProduct = (line: { product_id?: Id }, options: Options | undefined, { product_id, ...added }: AddedLine) =>
  isSameId(line.product_id, product_id) && (!added.options || toOptionsKey(options) === toOptionsKey(added.options));

/**
 * Returns true if a line of a cart or a list has grown by at least twice the added quantity. This can happen because
 * phones may repeat a POST request after a network error. A second line, such as a free product, doesn't count.
 */
export function isAddedTwice(
  added: readonly AddedLine[] = [],
  before: readonly Line[] = [],
  after: readonly Line[] = [],
): boolean {
  const findOldLine = ({ item_id, product_id }: Line) =>
    before.find((old) => (item_id ? isSameId(old.item_id, item_id) : isSameId(old.product_id, product_id)));
  const getGrowth = (line: Line) => Number(line.qty) - Number(findOldLine(line)?.qty ?? 0);
  return added.some((product) => {
    const same = added.filter((other) => isSameProduct(other, other.options, product));
    const quantity = product.product_id ? same.reduce((sum, { qty }) => sum + Number(qty), 0) : 0;
    const lines = after.filter((line) => isSameProduct(line, line.custom_options, product));
    // Compare in grams: decimals aren't exact.
    return quantity > 0 && lines.some((line) => Math.round(1000 * (getGrowth(line) - 2 * quantity)) >= 0);
  });
}
