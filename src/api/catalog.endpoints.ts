/*
 * Describes the requests for the shop's catalogue and the cart. Calling one of these functions
 * sends nothing: it returns an operation that keeps the arguments, and its `build` reads the state
 * when the request goes out. Most take store and token from `UserReducer` at that moment, while
 * `getSearch` and `getCart` use the session that the caller passes. The answers go through the
 * default parser, which accepts any object, so the type arguments here are promises, not checks.
 */
import type { Session } from '@/account/session/session.rules';
import type { Cart, CartItem } from '@/catalog/cart/cart.state';
import type { Category } from '@/catalog/categories/categories.state';
import type { HomeBlock } from '@/catalog/home/home.state';
import type { ChosenOption, NumberText, Product } from '@/catalog/product/product.state';
import type { AppliedPromotion } from '@/catalog/promotion/promotion.state';
import { endpoint } from './endpoint';
import type { Outcome } from './onResponse';
import { apiVersion, getStoreCode, v1 } from './path';

// What is on sale

export const getHomes = endpoint<{ homes?: HomeBlock[] }>()('GET_HOMES', 'GET', ({ UserReducer }) => ({
  path: v1(UserReducer.storeCode)`home`,
  token: UserReducer.accessToken,
}));

/**
 * Without a `token` the request goes out with the app's anonymous token, so a guest can load it
 * too.
 */
export const getCategories = endpoint<{ categories?: Category[] }>()('GET_CATEGORIES', 'GET', ({ UserReducer }) => ({
  path: v1(UserReducer.storeCode)`catalog/categories`,
}));

/** All products of a category. */
export const getCategoriesId = endpoint<{ products?: Product[] }>()(
  'GET_CATEGORIES_ID',
  'GET',
  ({ UserReducer }, categoryId: Category['category_id']) => ({
    path: v1(UserReducer.storeCode)`catalog/categories/${categoryId}`,
  }),
);

export const getProduct = endpoint<Product>()(
  'GET_PRODUCT',
  'GET',
  ({ UserReducer }, productId: Product['product_id']) => ({
    path: v1(UserReducer.storeCode)`catalog/product/${productId}`,
    token: UserReducer.accessToken,
  }),
);

/**
 * Nothing checks these fields at run time, and an empty object passes as an answer, so readers
 * must cope with each one missing.
 */
export type SearchAnswer = {
  products?: Product[];
  categories?: Pick<Category, 'category_id' | 'name'>[];
  /** A term that finds more than the typed one. */
  suggest?: string;
  show_see_more?: boolean;
  suggestions?: unknown;
};

/**
 * `v1` percent-encodes the query and appends the API version, unless the template already places
 * it. Searching "pan" gives `q=pan&apiVersion=12`, and with `seeAll` `q=pan&apiVersion=12&m=1`.
 */
export const getSearch = endpoint<SearchAnswer>()(
  'GET_SEARCH',
  'GET',
  (_state, { storeCode }: Pick<Session, 'storeCode'>, query: string, seeAll: boolean) => ({
    path: seeAll
      ? v1(storeCode)`catalog/search?q=${query}&${apiVersion}&m=1`
      : v1(storeCode)`catalog/search?q=${query}`,
  }),
);

// The cart

export const getCart = endpoint<Cart>()('GET_CART', 'GET', (_state, { accessToken, storeCode }: Session) => ({
  path: v1(storeCode)`cart`,
  token: accessToken,
}));

/** Whether the cart keeps to what one customer may buy of a product. */
export const getCartConditions = endpoint<Outcome>()('GET_CART_CONDITIONS', 'GET', ({ UserReducer }) => {
  // The path below is a plain template string, not one of `v1`, so the store code must be encoded
  // here and the version inserted as raw text.
  const store = encodeURIComponent(getStoreCode(UserReducer.storeCode));
  return {
    path: `/rest/${store}/V1/velmarket-productlimit/checkconditions?${apiVersion.raw}`,
    token: UserReducer.accessToken,
  };
});

export const getPromotion = endpoint<{ cart_promotions?: AppliedPromotion[] }>()(
  'GET_PROMOTION',
  'GET',
  ({ UserReducer }) => ({
    path: v1(UserReducer.storeCode)`cart/promotions`,
    token: UserReducer.accessToken,
  }),
);

/** A line to put into the cart, or to change there. */
export type CartLine = {
  /** Empty for a new line. */
  item_id: CartItem['item_id'];
  product_id: Product['product_id'];
  /** Whole units ("3"), or kilograms with three decimals ("1.250"). */
  qty: NumberText;
  options: Pick<ChosenOption, 'option_id' | 'option_value'>[];
};

/**
 * From a list, the path ends in `?apiVersion=12&fw=list`. Otherwise `v1` adds the version by
 * itself.
 */
const cartProducts = (store: string, fromList: boolean) =>
  fromList ? v1(store)`cart/products?${apiVersion}&fw=list` : v1(store)`cart/products`;

export const postCartProducts = endpoint<Cart>()(
  'POST_CART_PRODUCTS',
  'POST',
  ({ UserReducer }, items: readonly CartLine[], fromList: boolean) => ({
    path: cartProducts(UserReducer.storeCode, fromList),
    token: UserReducer.accessToken,
    body: { productItemRequestList: { items } },
  }),
);

export const putCartProducts = endpoint<Cart>()(
  'PUT_CART_PRODUCTS',
  'PUT',
  ({ UserReducer }, items: readonly CartLine[], fromList: boolean) => ({
    path: cartProducts(UserReducer.storeCode, fromList),
    token: UserReducer.accessToken,
    body: { productItemRequestList: { items } },
  }),
);

/**
 * Takes the ids of cart lines (`item_id`), not of products.
 */
export const postCartProductsRemove = endpoint<Cart>()(
  'POST_CART_PRODUCTS_REMOVE',
  'POST',
  ({ UserReducer }, itemsIds: readonly CartItem['item_id'][]) => ({
    path: v1(UserReducer.storeCode)`cart/products/remove`,
    token: UserReducer.accessToken,
    body: { itemsIds },
  }),
);

export const postCartProductsRemoveAll = endpoint<Cart>()(
  'POST_CART_PRODUCTS_REMOVE_ALL',
  'POST',
  ({ UserReducer }) => ({
    path: v1(UserReducer.storeCode)`cart/products/removeAll`,
    token: UserReducer.accessToken,
  }),
);
