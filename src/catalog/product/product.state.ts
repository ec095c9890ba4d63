import { createAction, createReducer } from '@reduxjs/toolkit';
import {
  type Id,
  type LoadFailure,
  type Parser,
  optionalText,
  flag,
  id,
  listOf,
  number,
  oneOf,
  record,
  text,
} from '@/api/parser';
import { type Field, actionTypes, setField, slice } from '@/app/store/slice';
import { getOptionsOrChildren } from './product.rules';

/** Unit by which a product is sold: by weight or by number. */
export const MeasureUnit = { KG: 'KG', UN: 'UN' } as const;
export type MeasureUnit = (typeof MeasureUnit)[keyof typeof MeasureUnit];

/** Where products come from: the cart, a shopping list or a recipe. Products from the catalog have no type. */
export const ItemType = { CART: 'cart', LISTS_VM: 'lists_vm', RECIPES: 'recipes', WISHLIST: 'wishlist' } as const;
export type ItemType = (typeof ItemType)[keyof typeof ItemType];

/** The backend sends numbers as numbers or as strings. */
export type NumberLike = number | string;

export type OptionValue = {
  option_value: Id;
  option_label: string;
  position?: number;
  product_id?: Id;
};

/** Option that the customer must choose before buying, such as the cut, with its values. */
export type CustomOption = { id: Id; label: string; position?: number; options: OptionValue[] };

/** Child product: the same product, sold either by weight or by units. */
export type GroupedOption = {
  product_id: Id;
  sku?: string;
  measure_unit: MeasureUnit;
  min_order_qty?: NumberLike;
  qty?: NumberLike;
  custom_options?: CustomOption[];
};

/** Chosen option of a line in the cart, in a list or in a recipe. */
export type ChosenOption = {
  label?: string;
  value?: string;
  option_id?: Id;
  option_value: Id;
  position?: number;
};

export type ProductAttribute = { attribute_id: Id; option_values: Id[] };

export type Product = {
  product_id: Id;
  sku?: string;
  name: string;
  price?: string;
  /** The product is on offer if this is set and differs from `price`. */
  special_price?: string;
  numeric_price?: NumberLike;
  /** Price per litre, kilogram or piece. */
  pum_text?: string;
  /** "KG" if the price is per kilogram. */
  show_unit?: string;
  measure_unit?: MeasureUnit;
  min_order_qty?: NumberLike;
  qty?: NumberLike;
  cart_qty?: string;
  /** Id of the cart line that the product page changes, if `item_type` is "cart". */
  item_id?: Id;
  item_type?: ItemType;
  image_sku?: string;
  images_count?: number;
  has_options?: boolean;
  product_options?: { custom_options?: CustomOption[]; grouped_options?: GroupedOption[] };
  custom_options?: ChosenOption[];
  has_vemitos?: boolean;
  vemitos_qty?: NumberLike;
  promotion?: string;
  promotion_description?: string;
  more_info?: string;
  product_texts?: string[];
  attributes?: ProductAttribute[];
  category_id?: Id;
  position?: number;
};

export const parseMeasure = oneOf(MeasureUnit.KG, MeasureUnit.UN);

const parseOption: Parser<CustomOption> = record({
  id,
  label: optionalText,
  options: listOf(record<OptionValue>({ option_value: id, option_label: optionalText }, { position: number })),
});

const parseGroupedOption = record<GroupedOption>(
  { product_id: id, measure_unit: parseMeasure },
  { sku: text, min_order_qty: text, qty: text, custom_options: listOf(parseOption) },
);

export const parseChosenOption = record<ChosenOption>(
  { option_value: id },
  { option_id: id, label: text, value: text, position: number },
);

export const parseProduct = record<Product>(
  { product_id: id, name: text },
  {
    sku: text,
    price: text,
    special_price: text,
    numeric_price: text,
    pum_text: text,
    show_unit: text,
    measure_unit: parseMeasure,
    min_order_qty: text,
    qty: text,
    item_id: id,
    image_sku: text,
    images_count: number,
    has_options: flag,
    has_vemitos: flag,
    vemitos_qty: text,
    promotion: text,
    promotion_description: text,
    more_info: text,
    category_id: id,
    position: number,
    product_options: record({}, { custom_options: listOf(parseOption), grouped_options: listOf(parseGroupedOption) }),
    custom_options: listOf(parseChosenOption),
    product_texts: listOf(text),
    attributes: listOf(record<ProductAttribute>({ attribute_id: id, option_values: listOf(id) })),
  },
);

export const ProductTypes = actionTypes(
  'CLEAR_DATA_PRODUCT',
  'PRODUCT_FAILED',
  'PRODUCT_SUCCESS',
  'RESTORE_PRODUCT',
  'SET_CUSTOM_OPTION_INIT',
  'SET_CUSTOM_OPTION_VALUE',
  'SET_LOADING_PRODUCT',
  'SET_PRODUCT_STATE',
  'SET_PRODUCT_DETAILS_STATE',
  'SET_QUANTITY_DEFAULT_STATE',
);

/** Quantities on the product page, in whole numbers, and their minimums (`…Default`). */
export type Quantities = {
  quantityUn: number;
  quantityKgs: number;
  quantityGrs: number;
  quantityUnDefault: number;
  quantityKgsDefault: number;
  quantityGrsDefault: number;
};

export type ProductState = Quantities & {
  data: Product | null;
  /** Identifies the product page that shows this state. Several pages and panels fill it. */
  screen: string;
  /** Quantity of the product in the cart when the page's quantity was set. Empty if the cart didn't contain it. */
  quantityInCart: string;
  /** True if the customer has changed the page's quantity. */
  isQuantityChosen: boolean;
  /** Options of the product, or its child products if it can be bought by weight and by units. */
  dataCustomOptions: (CustomOption | GroupedOption)[];
  /** Chosen value of each option, "" for none. */
  dataCustomOptionsValues: Id[];
  checkBoxUnits: boolean;
  checkBoxWeight: boolean;
  isLoading: boolean;
  /** Failure of the last request. The product's earlier data stays visible, but the product can't be bought. */
  loadFailed: false | LoadFailure;
};

const initial: ProductState = {
  data: null,
  screen: '',
  quantityInCart: '',
  isQuantityChosen: false,
  dataCustomOptions: [],
  dataCustomOptionsValues: [],
  quantityUn: 1,
  quantityKgs: 0,
  quantityGrs: 150,
  quantityUnDefault: 1,
  quantityKgsDefault: 0,
  quantityGrsDefault: 150,
  checkBoxUnits: false,
  checkBoxWeight: false,
  isLoading: false,
  loadFailed: false,
};

export const clearDataProduct = createAction(ProductTypes.CLEAR_DATA_PRODUCT);
export const productSuccess = createAction<Product>(ProductTypes.PRODUCT_SUCCESS);
/** Restores the state of a page or panel, with all choices, after another one has replaced it. */
export const restoreProduct = createAction<ProductState>(ProductTypes.RESTORE_PRODUCT);
export const productFailed = createAction<LoadFailure>(ProductTypes.PRODUCT_FAILED);
/** Sets the product's options and clears the chosen values. */
export const setCustomOptionInit = createAction(
  ProductTypes.SET_CUSTOM_OPTION_INIT,
  (product: Pick<Product, 'measure_unit' | 'product_options'>) => ({ payload: getOptionsOrChildren(product) }),
);
export const setCustomOptionValue = createAction(ProductTypes.SET_CUSTOM_OPTION_VALUE, (index: number, value: Id) => ({
  payload: { index, value },
}));
export const setLoadingState = createAction<boolean>(ProductTypes.SET_LOADING_PRODUCT);
export const setProductState = createAction<Field<ProductState>>(ProductTypes.SET_PRODUCT_STATE);
export const setProductDetailsState = createAction<Field<Product>>(ProductTypes.SET_PRODUCT_DETAILS_STATE);
export const setQuantities = createAction<
  Partial<Quantities & Pick<ProductState, 'isQuantityChosen' | 'quantityInCart'>>
>(ProductTypes.SET_QUANTITY_DEFAULT_STATE);

export const ProductReducer = slice({
  key: 'ProductReducer',
  owner: 'customer',
  unsaved: ['isLoading', 'loadFailed', 'screen'],
  reducer: createReducer(initial, (on) =>
    on
      .addCase(restoreProduct, (_, { payload }) => payload)
      .addCase(productSuccess, (state, { payload }) => {
        state.data = payload;
        state.loadFailed = false;
      })
      .addCase(productFailed, (state, { payload }) => {
        state.loadFailed = payload;
      })
      .addCase(setCustomOptionInit, (state, { payload }) => {
        state.dataCustomOptions = payload;
        state.dataCustomOptionsValues = payload.map(() => '');
      })
      .addCase(setCustomOptionValue, (state, { payload }) => {
        state.dataCustomOptionsValues[payload.index] = payload.value;
      })
      .addCase(setLoadingState, (state, { payload }) => {
        state.isLoading = payload;
      })
      .addCase(setProductState, setField)
      .addCase(setProductDetailsState, (state, action) => {
        state.data ??= { product_id: '', name: '' };
        setField(state.data, action);
      })
      .addCase(setQuantities, (state, { payload }) => ({ ...state, ...payload }))
      .addCase(clearDataProduct, () => initial),
  ),
});
