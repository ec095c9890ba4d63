import { type Id, isSameId } from '@/api/parser';
import type { CatalogAttribute } from '@/app/configuration/globalConfig';
import { strings } from '@/ui/texts';
import type { Product, ProductAttribute } from '../product/product.state';

export type AttributeCode = 'brand' | 'product_tags';
export type Definitions = readonly CatalogAttribute[] | null | undefined;

export const getAtributeFilter = (definitions: Definitions, code: AttributeCode): CatalogAttribute | undefined =>
  definitions?.find((definition) => definition.code === code);

/** Returns the product's values of one attribute. */
export const valuesOf = (
  attributes: readonly ProductAttribute[] | undefined,
  definition?: CatalogAttribute,
): readonly Id[] => attributes?.find(({ attribute_id }) => isSameId(attribute_id, definition?.id))?.option_values ?? [];

const VEMITOS = 'Vemitos';
const NEW = 'Novedad';

/** Fields of a product that determine its tags. */
export type Tagged = Pick<Product, 'attributes' | 'has_vemitos' | 'vemitos_qty'>;

function vemitosLabel({ has_vemitos, vemitos_qty }: Tagged): string {
  if (!has_vemitos || !vemitos_qty) return VEMITOS;
  return Number(vemitos_qty) >= 100 ? strings('label.vemitoGrs') : `${vemitos_qty} ${VEMITOS}`;
}

/** Returns the labels of a product's tags. "New" comes first. */
export function getProductTags(definitions: Definitions, product: Tagged): string[] {
  const definition = getAtributeFilter(definitions, 'product_tags');
  const labels = valuesOf(product.attributes, definition)
    .flatMap((value) => definition?.options?.find((option) => isSameId(option.value, value))?.label ?? [])
    .map((label) => (label === VEMITOS ? vemitosLabel(product) : label));
  return [...labels.filter((label) => label === NEW), ...labels.filter((label) => label !== NEW)];
}
