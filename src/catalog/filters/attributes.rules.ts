import { type Id, isSameId } from '@/api/parser';
import type { CatalogAttribute } from '@/app/configuration/globalConfig';
import { strings } from '@/ui/texts';
import type { Product, ProductAttribute } from '../product/product.state';

export type AttributeCode = 'brand' | 'product_tags';
export type AttributeDefinitions = readonly CatalogAttribute[] | null | undefined;

/** Returns the definition of an attribute: its id, and the labels of its values. */
export const getAtributeFilter = (
  definitions: AttributeDefinitions,
  code: AttributeCode,
): CatalogAttribute | undefined => definitions?.find((definition) => definition.code === code);

/** Returns the product's values of one attribute. */
export const getProductAttributeValues = (
  attributes: readonly ProductAttribute[] | undefined,
  definition?: CatalogAttribute,
): readonly Id[] => attributes?.find(({ attribute_id }) => isSameId(attribute_id, definition?.id))?.option_values ?? [];

const VEMITOS_TAG_LABEL = 'Vemitos';
const NEW_TAG_LABEL = 'Novedad';

/** Fields of a product that determine its tags. */
export type ProductWithTags = Pick<Product, 'attributes' | 'has_vemitos' | 'vemitos_qty'>;

function getVemitosLabel({ has_vemitos, vemitos_qty }: ProductWithTags): string {
  if (!has_vemitos || !vemitos_qty) return VEMITOS_TAG_LABEL;
  return Number(vemitos_qty) >= 100 ? strings('label.vemitoGrs') : `${vemitos_qty} ${VEMITOS_TAG_LABEL}`;
}

/** Returns the labels of a product's tags. "New" comes first. */
export function getProductTags(definitions: AttributeDefinitions, product: ProductWithTags): string[] {
  const definition = getAtributeFilter(definitions, 'product_tags');
  const labels = getProductAttributeValues(product.attributes, definition)
    .flatMap((value) => definition?.options?.find((option) => isSameId(option.value, value))?.label ?? [])
    .map((label) => (label === VEMITOS_TAG_LABEL ? getVemitosLabel(product) : label));
  return [...labels.filter((label) => label === NEW_TAG_LABEL), ...labels.filter((label) => label !== NEW_TAG_LABEL)];
}
