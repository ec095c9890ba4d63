import { type Id, isSameId } from '@/api/parser';

type AddedLine = { product_id?: Id; qty: number | string };
type Line = AddedLine & { item_id?: Id };

const sumQuantity = (lines: readonly AddedLine[], productId: Id): number =>
  lines.filter(({ product_id }) => isSameId(product_id, productId)).reduce((sum, { qty }) => sum + Number(qty), 0);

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
  return added.some(({ product_id: id }) => {
    const quantity = id ? sumQuantity(added, id) : 0;
    const lines = after.filter(({ product_id }) => isSameId(product_id, id));
    // Compare in grams: decimals aren't exact.
    return quantity > 0 && lines.some((line) => Math.round(1000 * (getGrowth(line) - 2 * quantity)) >= 0);
  });
}
