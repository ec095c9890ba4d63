/*
 * Describes the catalog and cart requests of the app. Each endpoint combines a parser for the
 * response with a name, an HTTP method and a function that builds the path, token and body from
 * the store's state and the caller's arguments. Most take the store code and token from
 * `UserReducer`, but the search and the cart fetch get session values from their caller. Adding
 * and changing lines share one request builder, and both removals share one parser.
 */
import type { Session } from '@/account/session/session.rules';
import { endpoint } from '@/api/endpoint';
import { type Parser, id, listOf, record, text, isRecord } from '@/api/parser';
import { apiVersion, getStoreCode, apiPath } from '@/api/path';
import { type StatusBody, parseAnySuccess } from '@/api/statusBody';
import type { RootState } from '@/app/store';
import { parseCart } from './cart/cart.parser';
import type { Cart, CartItem } from './cart/cart.state';
import { type Category, parseCategory } from './categories/categories.state';
import { parseHomeBlock } from './home/home.state';
import { type ChosenOption, type NumberLike, type Product, parseProduct } from './product/product.state';
import { type AppliedPromotion, parseAppliedPromotion } from './promotion/promotion.state';

// Home, categories and products

export const getHomes = endpoint(record({ homes: listOf(parseHomeBlock) }))('GET_HOMES', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`home`,
  token: UserReducer.accessToken,
}));

/**
 * Sends no token, unlike the home and product requests: the path depends only on the store.
 */
export const getCategories = endpoint(record({ categories: listOf(parseCategory) }))(
  'GET_CATEGORIES',
  'GET',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`catalog/categories`,
  }),
);

/** Fetches all products of a category. */
export const getCategoriesId = endpoint(record({ products: listOf(parseProduct) }))(
  'GET_CATEGORIES_ID',
  'GET',
  ({ UserReducer }, categoryId: Category['category_id']) => ({
    path: apiPath(UserReducer.storeCode)`catalog/categories/${categoryId}`,
  }),
);

/**
 * Sends the customer's token along with the product id, and parses the response itself as the
 * product, without a wrapping field.
 */
export const getProduct = endpoint(parseProduct)(
  'GET_PRODUCT',
  'GET',
  ({ UserReducer }, productId: Product['product_id']) => ({
    path: apiPath(UserReducer.storeCode)`catalog/product/${productId}`,
    token: UserReducer.accessToken,
  }),
);

/**
 * Covers both forms of the response: results with products, or just a suggestion. Callers must
 * therefore expect `products` to be absent.
 */
type SearchResponse = {
  products?: Product[];
  categories?: Pick<Category, 'category_id' | 'name'>[];
  /** A better search term than the given one. */
  suggest?: string;
};

/**
 * Categories are reduced to the id and name, which is why the type picks just those two fields.
 */
const parseResults = record<SearchResponse>(
  { products: listOf(parseProduct) },
  { categories: listOf(record({ category_id: id, name: text })), suggest: text },
);
const parseSuggestion = record<SearchResponse>({ suggest: text });

/**
 * Chooses the parser by the presence of `products`. An empty array is truthy, so a search with no
 * hits still counts as results; without the field, only `suggest` is read.
 */
const parseSearch: Parser<SearchResponse> = (received, onDrop) =>
  (isRecord(received) && received.products ? parseResults : parseSuggestion)(received, onDrop);

/**
 * The store code comes from the caller, not from the state. `seeAll` changes only the query
 * string, by adding the API version and `m=1`.
 */
export const getSearch = endpoint(parseSearch)(
  'GET_SEARCH',
  'GET',
  (_state, { storeCode }: Pick<Session, 'storeCode'>, query: string, seeAll: boolean) => ({
    path: seeAll
      ? apiPath(storeCode)`catalog/search?q=${query}&${apiVersion}&m=1`
      : apiPath(storeCode)`catalog/search?q=${query}`,
  }),
);

// The cart

export const getCart = endpoint(parseCart)('GET_CART', 'GET', (_state, { accessToken, storeCode }: Session) => ({
  path: apiPath(storeCode)`cart`,
  token: accessToken,
}));

/** Checks the cart against the maximum quantities per customer. */
export const getCartConditions = endpoint(parseAnySuccess)('GET_CART_CONDITIONS', 'GET', ({ UserReducer }) => {
  // This path is built with a plain template instead of `apiPath`, so the store code must be
  // encoded here: "a/b" becomes "a%2Fb" and stays one path segment. For the same reason the
  // version is inserted through `raw`.
  const store = encodeURIComponent(getStoreCode(UserReducer.storeCode));
  return {
    path: `/rest/${store}/V1/velmarket-productlimit/checkconditions?${apiVersion.raw}`,
    token: UserReducer.accessToken,
  };
});

/** Fetches the promotions that lower the price of the cart. */
export const getPromotion = endpoint(
  record<{ cart_promotions?: AppliedPromotion[] }>({}, { cart_promotions: listOf(parseAppliedPromotion) }),
)('GET_PROMOTION', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`cart/promotions`,
  token: UserReducer.accessToken,
}));

/** A line to add to the cart, or to change. */
export type RequestLine = {
  /** Empty for a new line. */
  item_id: CartItem['item_id'];
  /**
   * Compared with `isSameId` when a line is matched with the cart, together with the options.
   */
  product_id: Product['product_id'];
  /** Whole units ("3"), or kilograms with three decimals ("1.250"). */
  qty: NumberLike;
  /**
   * Empty for a product without options. Lines are matched by `option_value` alone, in any order.
   */
  options: Pick<ChosenOption, 'option_id' | 'option_value'>[];
};

/**
 * Builds the request for both adding and changing lines, so a change here affects both. `fromList`
 * adds `fw=list` to the query; the body is the same either way.
 */
const cartLines = ({ UserReducer }: RootState, items: readonly RequestLine[], fromList: boolean) => {
  const { accessToken: token, storeCode: store } = UserReducer;
  const path = fromList ? apiPath(store)`cart/products?${apiVersion}&fw=list` : apiPath(store)`cart/products`;
  return { path, token, body: { productItemRequestList: { items } } };
};

/**
 * The response is parsed as a whole cart, so the caller gets the resulting lines and not just a
 * confirmation.
 */
export const postCartProducts = endpoint(parseCart)('POST_CART_PRODUCTS', 'POST', cartLines);

/**
 * Differs from `postCartProducts` only in its name and method.
 */
export const putCartProducts = endpoint(parseCart)('PUT_CART_PRODUCTS', 'PUT', cartLines);

/**
 * Reads the message of a removal whose response has no `items`.
 */
const parseMessage = record<StatusBody>({ message: text });

/** The response contains the cart, or only a message. */
const parseRemoved: Parser<Cart | StatusBody> = (received, onDrop) =>
  isRecord(received) && received.items ? parseCart(received, onDrop) : parseMessage(received, onDrop);

/**
 * Expects the ids of cart lines, not of products. The result may be a cart or just a message, so
 * callers must check which one they got before they read lines from it.
 */
export const postCartProductsRemove = endpoint(parseRemoved)(
  'POST_CART_PRODUCTS_REMOVE',
  'POST',
  ({ UserReducer }, itemsIds: readonly CartItem['item_id'][]) => ({
    path: apiPath(UserReducer.storeCode)`cart/products/remove`,
    token: UserReducer.accessToken,
    body: { itemsIds },
  }),
);

/**
 * Needs no body, because it concerns the whole cart. Its result has the same two forms as that of
 * `postCartProductsRemove`.
 */
export const postCartProductsRemoveAll = endpoint(parseRemoved)(
  'POST_CART_PRODUCTS_REMOVE_ALL',
  'POST',
  ({ UserReducer }) => ({
    path: apiPath(UserReducer.storeCode)`cart/products/removeAll`,
    token: UserReducer.accessToken,
  }),
);
