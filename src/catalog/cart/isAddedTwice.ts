import { type Id, isSameId } from '@/api/parser';

type Line = { product_id?: Id; qty: number | string };

const sumQuantity = (lines: readonly Line[] = [], productId: Id): number =>
  lines.filter(({ product_id }) => isSameId(product_id, productId)).reduce((sum, { qty }) => sum + Number(qty), 0);

/**
 * Returns true if a product's quantity in a cart or a list has grown by more than was added. This can happen because
 * phones may repeat a POST request after a network error.
 */
export const isAddedTwice = (
  added: readonly Line[] | undefined,
  before: readonly Line[] | undefined,
  after: readonly Line[] | undefined,
): boolean =>
  (added ?? []).some(({ product_id: id }) => {
    // Compare in grams: decimals aren't exact.
    const surplus = sumQuantity(after, id ?? '') - sumQuantity(before, id ?? '') - sumQuantity(added, id ?? '');
    return Boolean(id) && Math.round(1000 * surplus) > 0;
  });
