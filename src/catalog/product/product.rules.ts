import { type Id, isSameId } from '@/api/parser';
import type { RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { getLines } from '../cart/cart.lines';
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

// Readers

const ofProduct = getterOf<Product>();

export const getAtributes = ofProduct('attributes', []);
export const getHasOptions = ofProduct('has_options', false);
export const getHasVemitos = ofProduct('has_vemitos', false);
export const getProductCartQty = ofProduct('cart_qty', '');
export const getProductCustomOptionsFromItemCart = ofProduct('custom_options', []);
export const getProductId = ofProduct('product_id', '');
export const getProductMoreInfo = ofProduct('more_info', '');
export const getProductName = ofProduct('name', '');
export const getProductNumericPrice = ofProduct('numeric_price', '0');
export const getProductPrice = ofProduct('price', '');
export const getProductPriceSpecial = ofProduct('special_price', '');
export const getProductPum = ofProduct('pum_text', '');
export const getProductText = ofProduct('product_texts', []);
export const getPromotion = ofProduct('promotion', '');
export const getPromotionDescription = ofProduct('promotion_description', '');
export const getSku = ofProduct('sku', '');
export const getVemitos = ofProduct('vemitos_qty', '');

type Options = NonNullable<Product['product_options']>;
const ofOptions = getterOf<Options>();
const customOptions = ofOptions('custom_options', []);
const groupedOptions = ofOptions('grouped_options', []);

export const getProductGroupedOptions = (product?: Product | null): GroupedOption[] =>
  groupedOptions(product?.product_options);

// Pictures and prices

const picture = (name: string | undefined, index: number) => (name ? `${name}_${index}.jpg` : '');

export const getProductMainImage = (product?: Product | null): string => picture(product?.image_sku, 1);

export const getProductImages = (product?: Product | null): string[] =>
  Array.from({ length: product?.image_sku ? (product.images_count ?? 0) : 0 }, (_, index) =>
    picture(product?.image_sku, index + 1),
  );

/** "/Kg" after a price for a kilogram. */
export const getProductShowUnit = (priced?: Pick<Product, 'show_unit'> | null): string =>
  priced?.show_unit === 'KG' ? `/${strings('label.kg')}` : '';

/** The price to be struck through; empty when the product isn't cheaper than usual. */
export const getOldPriceIfExistsSpecialPrice = (price: string, specialPrice: string): string =>
  specialPrice && specialPrice !== price ? price : '';

export const getShowUnitOldPrice = (price: string, specialPrice: string, showUnit: string): string =>
  getOldPriceIfExistsSpecialPrice(price, specialPrice) && showUnit;

// Choices

const byPosition = (a: { position?: number }, b: { position?: number }) =>
  Number(a.position ?? 0) - Number(b.position ?? 0);

/** Sold by weight and, through a child product, by units too. */
export const isGrouped = (product?: Pick<Product, 'measure_unit' | 'product_options'> | null): boolean =>
  product?.measure_unit === 'KG' && groupedOptions(product.product_options).length > 0;

/** What the customer chooses from: the children of a product that has any, else its own choices. */
export const optionsInUse = (
  product: Pick<Product, 'measure_unit' | 'product_options'>,
): (CustomOption | GroupedOption)[] =>
  isGrouped(product) ? groupedOptions(product.product_options) : customOptions(product.product_options);

type Choices = ProductState['dataCustomOptions'];

/** The child through which a product is sold by this unit. */
export const getProductCustomOptionsByMeasureUnit = (options: Choices, unit: MeasureUnit): GroupedOption | undefined =>
  options.find((option): option is GroupedOption => 'measure_unit' in option && option.measure_unit === unit);

type Page = Pick<ProductState, 'data' | 'dataCustomOptions' | 'checkBoxUnits' | 'checkBoxWeight'>;

/** The child that the customer has chosen by choosing weight or units. */
export function getChosenChild({ dataCustomOptions, checkBoxUnits, checkBoxWeight }: Page): GroupedOption | undefined {
  if (checkBoxWeight) return getProductCustomOptionsByMeasureUnit(dataCustomOptions, 'KG');
  return checkBoxUnits ? getProductCustomOptionsByMeasureUnit(dataCustomOptions, 'UN') : undefined;
}

/** The quantity is a weight, and no number of units. */
export const isByWeight = ({ data, checkBoxWeight }: Page): boolean =>
  data?.measure_unit === 'KG' && (checkBoxWeight || !isGrouped(data));

/** The choices to be drawn, each with its values. `dataCustomOptionsValues` holds what is chosen, by their order. */
export const getPickers = (page: Page): CustomOption[] =>
  isGrouped(page.data)
    ? (getChosenChild(page)?.custom_options ?? [])
    : page.dataCustomOptions.filter((option): option is CustomOption => !('measure_unit' in option));

type PickerRow = { value: Id; label: string };

/** A single row, for what can't be changed. */
export const getProductCustomOptionsValuesOneRow = (text = ''): PickerRow[] => [{ value: '', label: text }];

/** The rows of a choice; the first one stands for none. */
export const getProductCustomOptionsValuesSorted = (label?: string, values: OptionValue[] = []): PickerRow[] => [
  ...getProductCustomOptionsValuesOneRow(label),
  ...values.toSorted(byPosition).map((value) => ({ value: value.option_value, label: value.option_label })),
];

/** What a line of the cart has chosen, in the order in which the product offers its choices. */
export function valuesOfLine(pickers: readonly CustomOption[], chosen: readonly ChosenOption[] = []): Id[] {
  return pickers.map(({ label, options }) => {
    const offered = chosen.filter(({ option_value }) =>
      options.some((value) => isSameId(value.option_value, option_value)),
    );
    return (offered.find((option) => option.label === label) ?? offered[0])?.option_value ?? '';
  });
}

// The product's lines in the cart

type Coded = Pick<Product, 'sku'>;

/** Two digits side by side are one number. */
const isWithinNumber = (before: string, after: string) => /\d$/.test(before) && /^\d/.test(after);

/** A child's code holds its product's: "100-KG" and "100KG" are children of "100", and "2100" isn't. */
function isChild(sku: string, code: string): boolean {
  const [before = '', after] = sku.split(code);
  return after !== undefined && !isWithinNumber(before, code) && !isWithinNumber(code, after);
}

/** The lines that hold the product. Those of its children count only while no line carries the very code. */
export function getProductChildrenOnCart(product: Coded | null | undefined, lines: readonly CartItem[]): CartItem[] {
  const code = product?.sku;
  if (!code) return [];
  const exact = lines.filter(({ sku }) => sku === code);
  return exact.length > 0 ? exact : lines.filter(({ sku = '' }) => isChild(sku, code));
}

export const getProductInCart = (product: Coded | null | undefined, lines: readonly CartItem[]): CartItem | undefined =>
  getProductChildrenOnCart(product, lines)[0];

const inOrder = (values: readonly Id[]) => JSON.stringify(values.map(String).toSorted());
const areSame = (some: readonly Id[], others: readonly Id[]) => some.length > 0 && inOrder(some) === inOrder(others);

/**
 * The line of the cart from which the product page was opened, while the cart has it, or the one that holds what is
 * chosen on the page, with just the same options.
 */
export function getLineOfChoice({
  ProductReducer: page,
  CartReducer,
}: Pick<RootState, 'ProductReducer' | 'CartReducer'>): CartItem | undefined {
  const { data, dataCustomOptionsValues } = page;
  const lines = getLines(CartReducer);
  const opened = data?.item_type === 'cart' && lines.find(({ item_id }) => isSameId(item_id, data.item_id));
  if (opened) return opened;
  const found = getProductChildrenOnCart(getChosenChild(page) ?? data, lines);
  const pickers = getPickers(page);
  if (pickers.length === 0) return found[0];
  const values = pickers.map((_, index) => dataCustomOptionsValues[index] ?? '');
  return found.findLast(({ custom_options = [] }) =>
    areSame(
      custom_options.map(({ option_value }) => option_value),
      values,
    ),
  );
}
