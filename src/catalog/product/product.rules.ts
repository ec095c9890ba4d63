import { type Id, isSameId } from '@/api/parser';
import type { RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { getCartLines } from '../cart/cart.lines';
import type { CartItem } from '../cart/cart.state';
import { getterOf } from '../getter';
import type {
  ChosenOption,
  CustomOption,
  GroupedOption,
  MeasureUnit,
  OptionValue,
  Product,
  ProductState,
} from './product.state';

// Getters

const createProductGetter = getterOf<Product>();

export const getAtributes = createProductGetter('attributes', []);
export const getHasOptions = createProductGetter('has_options', false);
export const getHasVemitos = createProductGetter('has_vemitos', false);
export const getProductCartQty = createProductGetter('cart_qty', '');
export const getProductCustomOptionsFromItemCart = createProductGetter('custom_options', []);
export const getProductId = createProductGetter('product_id', '');
export const getProductMoreInfo = createProductGetter('more_info', '');
export const getProductName = createProductGetter('name', '');
export const getProductNumericPrice = createProductGetter('numeric_price', '0');
export const getProductPrice = createProductGetter('price', '');
export const getProductPriceSpecial = createProductGetter('special_price', '');
export const getProductPum = createProductGetter('pum_text', '');
export const getProductText = createProductGetter('product_texts', []);
export const getPromotion = createProductGetter('promotion', '');
export const getPromotionDescription = createProductGetter('promotion_description', '');
export const getSku = createProductGetter('sku', '');
export const getVemitos = createProductGetter('vemitos_qty', '');

type Options = NonNullable<Product['product_options']>;
const createOptionsGetter = getterOf<Options>();
const getCustomOptions = createOptionsGetter('custom_options', []);
const getGroupedOptions = createOptionsGetter('grouped_options', []);

export const getProductGroupedOptions = (product?: Product | null): GroupedOption[] =>
  getGroupedOptions(product?.product_options);

// Images and prices

const getImageFileName = (name: string | undefined, index: number) => (name ? `${name}_${index}.jpg` : '');

export const getProductMainImage = (product?: Product | null): string => getImageFileName(product?.image_sku, 1);

export const getProductImages = (product?: Product | null): string[] =>
  Array.from({ length: product?.image_sku ? (product.images_count ?? 0) : 0 }, (_, index) =>
    getImageFileName(product?.image_sku, index + 1),
  );

/** Returns "/Kg" for a price per kilogram, or an empty string. */
export const getProductShowUnit = (priced?: Pick<Product, 'show_unit'> | null): string =>
  priced?.show_unit === 'KG' ? `/${strings('label.kg')}` : '';

/** Returns the old price, to be struck through, or an empty string if no special price replaces it. */
export const getOldPriceIfExistsSpecialPrice = (price: string, specialPrice: string): string =>
  specialPrice && specialPrice !== price ? price : '';

/** Returns `showUnit` for the old price, or an empty string if there is no old price. */
export const getShowUnitOldPrice = (price: string, specialPrice: string, showUnit: string): string =>
  getOldPriceIfExistsSpecialPrice(price, specialPrice) && showUnit;

// Options

const byPosition = (a: { position?: number }, b: { position?: number }) =>
  Number(a.position ?? 0) - Number(b.position ?? 0);

/** Returns true if the customer chooses between weight and units, each of which is a child product. */
export const isGrouped = (product?: Pick<Product, 'measure_unit' | 'product_options'> | null): boolean =>
  product?.measure_unit === 'KG' && getGroupedOptions(product.product_options).length > 0;

/** Returns the child products for weight and units, or else the product's own options. */
export const getOptionsOrChildren = (
  product: Pick<Product, 'measure_unit' | 'product_options'>,
): (CustomOption | GroupedOption)[] =>
  isGrouped(product) ? getGroupedOptions(product.product_options) : getCustomOptions(product.product_options);

type OptionsOrChildren = ProductState['dataCustomOptions'];

/** Returns the child product that is sold by this unit. */
export const getProductCustomOptionsByMeasureUnit = (
  options: OptionsOrChildren,
  unit: MeasureUnit,
): GroupedOption | undefined =>
  options.find((option): option is GroupedOption => 'measure_unit' in option && option.measure_unit === unit);

type ProductPageState = Pick<ProductState, 'data' | 'dataCustomOptions' | 'checkBoxUnits' | 'checkBoxWeight'>;

/** Returns the child product for the chosen unit, or `undefined` if none is chosen. */
export function getChosenChild({
  dataCustomOptions,
  checkBoxUnits,
  checkBoxWeight,
}: ProductPageState): GroupedOption | undefined {
  if (checkBoxWeight) return getProductCustomOptionsByMeasureUnit(dataCustomOptions, 'KG');
  return checkBoxUnits ? getProductCustomOptionsByMeasureUnit(dataCustomOptions, 'UN') : undefined;
}

/** Returns true if the quantity is a weight, not a number of units. */
export const isByWeight = ({ data, checkBoxWeight }: ProductPageState): boolean =>
  data?.measure_unit === 'KG' && (checkBoxWeight || !isGrouped(data));

/**
 * Returns the options of the product, or of the chosen child product. `dataCustomOptionsValues` contains the chosen
 * values in the same order.
 */
export const getPageOptions = (page: ProductPageState): CustomOption[] =>
  isGrouped(page.data)
    ? (getChosenChild(page)?.custom_options ?? [])
    : page.dataCustomOptions.filter((option): option is CustomOption => !('measure_unit' in option));

type PickerRow = { value: Id; label: string };

/** Returns a single row without a value, for example for a picker that can't be changed. */
export const getProductCustomOptionsValuesOneRow = (text = ''): PickerRow[] => [{ value: '', label: text }];

/** Returns the rows of a picker. The first one shows the option's label and means that nothing is chosen. */
export const getProductCustomOptionsValuesSorted = (label?: string, values: OptionValue[] = []): PickerRow[] => [
  ...getProductCustomOptionsValuesOneRow(label),
  ...values.toSorted(byPosition).map((value) => ({ value: value.option_value, label: value.option_label })),
];

/** Returns the chosen values of a cart line in the order of the product's options, "" for a missing one. */
export function getChosenValuePerOption(pickers: readonly CustomOption[], chosen: readonly ChosenOption[] = []): Id[] {
  return pickers.map(({ label, options }) => {
    const offered = chosen.filter(({ option_value }) =>
      options.some((value) => isSameId(value.option_value, option_value)),
    );
    return (offered.find((option) => option.label === label) ?? offered[0])?.option_value ?? '';
  });
}

// Cart lines of a product

type WithSku = Pick<Product, 'sku'>;

/** Returns true if `before` ends and `after` starts with a digit: the SKU is then only a part of a longer number. */
const isPartOfNumber = (before: string, after: string) => /\d$/.test(before) && /^\d/.test(after);

/** Returns true for the SKU of a child product: "100-KG" and "100KG" are children of "100", "2100" isn't. */
function isChildSku(sku: string, parentSku: string): boolean {
  const [before = '', after] = sku.split(parentSku);
  return after !== undefined && !isPartOfNumber(before, parentSku) && !isPartOfNumber(parentSku, after);
}

/** Returns the cart lines with the product's SKU, or else those of its child products. */
export function getProductChildrenOnCart(product: WithSku | null | undefined, lines: readonly CartItem[]): CartItem[] {
  const parentSku = product?.sku;
  if (!parentSku) return [];
  const exact = lines.filter(({ sku }) => sku === parentSku);
  return exact.length > 0 ? exact : lines.filter(({ sku = '' }) => isChildSku(sku, parentSku));
}

export const getProductInCart = (
  product: WithSku | null | undefined,
  lines: readonly CartItem[],
): CartItem | undefined => getProductChildrenOnCart(product, lines)[0];

const toSortedKey = (values: readonly Id[]) => JSON.stringify(values.map(String).toSorted());
const haveSameValues = (some: readonly Id[], others: readonly Id[]) =>
  some.length > 0 && toSortedKey(some) === toSortedKey(others);

/**
 * Returns the cart line that the product page changes: the one that opened the page, or else the one with exactly the
 * chosen options. Returns `undefined` if there is none.
 */
export function getCartLineOfPage({
  ProductReducer: page,
  CartReducer,
}: Pick<RootState, 'ProductReducer' | 'CartReducer'>): CartItem | undefined {
  const { data, dataCustomOptionsValues } = page;
  const lines = getCartLines(CartReducer);
  const opened = data?.item_type === 'cart' && lines.find(({ item_id }) => isSameId(item_id, data.item_id));
  if (opened) return opened;
  const found = getProductChildrenOnCart(getChosenChild(page) ?? data, lines);
  const pickers = getPageOptions(page);
  if (pickers.length === 0) return found[0];
  const values = pickers.map((_, index) => dataCustomOptionsValues[index] ?? '');
  return found.findLast(({ custom_options = [] }) =>
    haveSameValues(
      custom_options.map(({ option_value }) => option_value),
      values,
    ),
  );
}
