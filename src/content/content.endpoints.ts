/*
 * Describes the requests for CMS pages, news, recipes, brochures, the contact form and shopping
 * lists. Each endpoint joins a response parser with a name, an HTTP method and a function that
 * builds the path, and where needed the token and body, from the store's state and the caller's
 * arguments. The paths depend on the customer's `storeCode`. The shopping list requests carry the
 * access token; the others don't. Parsers made with `record` take the required fields first, then
 * the optional ones.
 */
import type { UserState } from '@/account/session/user.state';
import { endpoint } from '@/api/endpoint';
import { flag, id, listOf, record, text } from '@/api/parser';
import { apiPathWithoutVersion, apiPath } from '@/api/path';
import { parseAnySuccess, parseSuccess } from '@/api/statusBody';
import type { RequestLine } from '@/catalog/catalog.endpoints';
import { parseChosenOption, parseMeasure } from '@/catalog/product/product.state';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import { parseBrochures } from './brochures/brochure.parser';
import type { CmsContent, CmsState } from './cms/cms.state';
import type { ContactState } from './contact/contact.state';
import { parseLists } from './lists/lists.parser';
import type { ListsState, WishList, WishListItem } from './lists/lists.state';
import type { NewsPost, NewsState } from './news/news.state';
import type { Recipe, RecipeProduct, RecipesState } from './recipes/recipes.state';

// Pages, news, recipes and brochures

/** The content is missing if the page is empty. */
const parsePage = record<CmsContent>({}, { content: text });

/**
 * Needs only `cmsSelect`, but the type also accepts the whole CMS state, so a caller can pass that
 * as it is.
 */
export const getCms = endpoint(parsePage)(
  'GET_CMS',
  'GET',
  ({ UserReducer }, { cmsSelect }: Pick<CmsState, 'cmsSelect'>) => ({
    path: apiPath(UserReducer.storeCode)`cms/page/${cmsSelect}`,
  }),
);

/**
 * Differs from `getCms` in the path and the selected field. The parser is the same, so an empty
 * block also arrives without `content`.
 */
export const getCmsBlock = endpoint(parsePage)(
  'GET_CMS_BLOCK',
  'GET',
  ({ UserReducer }, { cmsBlockSelect }: Pick<CmsState, 'cmsBlockSelect'>) => ({
    path: apiPath(UserReducer.storeCode)`cms/block/${cmsBlockSelect}`,
  }),
);

/**
 * Fields that news posts and recipes have in common. Both parsers spread them into their optional
 * fields, so a post without an image or categories is still accepted.
 */
const blogPost = { title: text, image: text, published_at: text, categories: listOf(text), content: text };
/**
 * Only `post_id` is required, since the details are fetched with it.
 */
const newsPost = record<NewsPost>({ post_id: id }, { ...blogPost, share_url: text });

/**
 * Parses its entries with `newsPost`, as `getNewsDetails` does, so a post has the same shape in
 * the list and on its own. A new field in `newsPost` reaches both.
 */
export const getNews = endpoint(record<{ posts: NewsPost[] }>({ posts: listOf(newsPost) }))(
  'GET_NEWS',
  'GET',
  ({ UserReducer }) => ({ path: apiPath(UserReducer.storeCode)`blog/posts` }),
);

/**
 * The id becomes the last part of the path: 7 gives `blog/post/7`.
 */
export const getNewsDetails = endpoint(newsPost)(
  'GET_NEWS_DETAILS',
  'GET',
  ({ UserReducer }, { idSelectNews }: Pick<NewsState, 'idSelectNews'>) => ({
    path: apiPath(UserReducer.storeCode)`blog/post/${idSelectNews}`,
  }),
);

/**
 * A product needs an id, a name, a quantity and a numeric price; without a promotion, a measure or
 * options it is still accepted. Prices and quantities are parsed as text, so code that calculates
 * with them must convert them first.
 */
const recipeProduct = record<RecipeProduct>(
  { product_id: id, name: text, qty: text, numeric_price: text },
  {
    image: text,
    price: text,
    special_price: text,
    show_unit: text,
    row_total: text,
    promotion: text,
    measure_unit: parseMeasure,
    min_order_qty: text,
    custom_options: listOf(parseChosenOption),
    has_options: flag,
    has_vemitos: flag,
    vemitos_qty: text,
  },
);
/**
 * Adds the cooking details to the fields of a blog post. Each entry of `recipe_products` goes
 * through `recipeProduct`, so the rules for required fields apply to the products too.
 */
const recipe = record<Recipe>(
  { post_id: id },
  {
    ...blogPost,
    recipe_preparation_time: text,
    recipe_serves: text,
    recipe_difficulty: text,
    recipe_preparation: text,
    recipe_products: listOf(recipeProduct),
  },
);

/**
 * Uses the same parser for its entries as `getRecipesDetails`.
 */
export const getRecipes = endpoint(record<{ posts: Recipe[] }>({ posts: listOf(recipe) }))(
  'GET_RECIPES',
  'GET',
  ({ UserReducer }) => ({ path: apiPath(UserReducer.storeCode)`recipes` }),
);

/**
 * The path for one recipe is the singular `recipe/`, unlike the `recipes` of the list.
 */
export const getRecipesDetails = endpoint(recipe)(
  'GET_RECIPES_DETAILS',
  'GET',
  ({ UserReducer }, { idSelectRecipes }: Pick<RecipesState, 'idSelectRecipes'>) => ({
    path: apiPath(UserReducer.storeCode)`recipe/${idSelectRecipes}`,
  }),
);

/**
 * The one request here whose path is built with `apiPathWithoutVersion`; the store code is still
 * passed.
 */
export const getPublitasBrochure = endpoint(parseBrochures)('GET_PUBLITAS_BROCHURES', 'GET', ({ UserReducer }) => ({
  path: apiPathWithoutVersion(UserReducer.storeCode)`publitas/brochures`,
}));

// Contact form

export type ContactForm = Omit<ContactState, 'error' | 'isLoading' | 'messageSent'> & Pick<UserState, 'accessToken'>;

/**
 * Returns the backend's code for the consent to the privacy policy: 0 for a guest without it, 1 for a guest with it, 2
 * for a logged-in customer.
 */
const toPrivacyConsentCode = ({ accessToken, checkBoxTerms }: ContactForm) => {
  // The token is checked first, so a logged-in customer gets 2 whether the box is ticked or not.
  // Swapping the checks would report such a customer with a ticked box as 1.
  if (accessToken) return 2;
  return checkBoxTerms ? 1 : 0;
};

/**
 * Renames the form's fields to those of the backend: `option` becomes `incidence`, and `option2`
 * becomes `reason`. The builder is async because the phone number has to be converted before the
 * body is complete. The access token is used for the consent code only and isn't sent along. This
 * function sends `option2` as it gets it; `apiPostCustomerContact` has already emptied a hidden
 * one.
 */
export const postCustomerContact = endpoint(parseAnySuccess)(
  'POST_CUSTOMER_CONTACT',
  'POST',
  async ({ UserReducer }, form: ContactForm) => ({
    path: apiPath(UserReducer.storeCode)`customer/contact`,
    body: {
      contactRequest: {
        firstname: form.name,
        lastname: form.surname,
        email: form.email,
        telephone: await toBackendPhone(form.phone),
        incidence: form.option,
        reason: form.option2,
        message: form.message,
        accept_politics: toPrivacyConsentCode(form),
      },
    },
  }),
);

// Shopping lists

type ListId = WishList['wishlist_id'];
/**
 * Ids of entries in a list, not of products.
 */
type ItemIds = readonly WishListItem['item_id'][];
/**
 * The list on screen. Callers can pass the whole state of the lists.
 */
type ListOnShow = Pick<ListsState, 'listSelected'>;

/**
 * Shares `parseLists` with `getWishListsVM`, so the customer's lists and the chain's lists arrive
 * in the same shape.
 */
export const getWishLists = endpoint(parseLists)('GET_WISHLISTS', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`wishlists`,
  token: UserReducer.accessToken,
}));

/** Fetches the chain's own lists. */
export const getWishListsVM = endpoint(parseLists)('GET_WISHLISTS_VM', 'GET', ({ UserReducer }) => ({
  path: apiPath(UserReducer.storeCode)`wishlists/velmarket`,
  token: UserReducer.accessToken,
}));

/** The response's message is the new list's id. */
export const postWishListCreate = endpoint(record<{ message: ListId }>({ message: id }))(
  'POST_WISHLIST_CREATE',
  'POST',
  ({ UserReducer }, { listName }: Pick<ListsState, 'listName'>) => ({
    path: apiPath(UserReducer.storeCode)`wishlists`,
    token: UserReducer.accessToken,
    body: { wishlist: { name: listName } },
  }),
);

/**
 * The list's id is part of the path, and there is no body.
 */
export const delWishList = endpoint(parseSuccess)('DEL_WISHLIST', 'DELETE', ({ UserReducer }, wishlistId: ListId) => ({
  path: apiPath(UserReducer.storeCode)`wishlists/${wishlistId}`,
  token: UserReducer.accessToken,
}));

/** A line to add to the list `parent_id`. */
export type ListLine = RequestLine & { parent_id: ListId };

/**
 * Each line names its own list in `parent_id`, so the path doesn't contain a list id. The lines
 * are wrapped in `items`, in contrast to the requests that send bare item ids.
 */
export const postWishListItems = endpoint(parseSuccess)(
  'POST_WISHLIST_ITEMS',
  'POST',
  ({ UserReducer }, items: readonly ListLine[]) => ({
    path: apiPath(UserReducer.storeCode)`wishlists/items`,
    token: UserReducer.accessToken,
    body: { itemsRequest: { items } },
  }),
);

/**
 * Here `itemsRequest` is the array of ids itself, without the `items` wrapper of
 * `postWishListItems`. The request names no list: the item ids alone say what to remove.
 */
export const postWishListItemsRemove = endpoint(parseSuccess)(
  'POST_WISHLIST_ITEMS_REMOVE',
  'POST',
  ({ UserReducer }, itemIds: ItemIds) => ({
    path: apiPath(UserReducer.storeCode)`wishlists/items/remove`,
    token: UserReducer.accessToken,
    body: { itemsRequest: itemIds },
  }),
);

/** Adds items of a customer's list to the cart. */
export const postWishListItemsCart = endpoint(parseSuccess)(
  'POST_WISHLIST_ITEMS_CART',
  'POST',
  ({ UserReducer }, { listSelected }: ListOnShow, itemIds: ItemIds) => ({
    path: apiPath(UserReducer.storeCode)`wishlists/items/cart?wishlist_id=${listSelected}&fw=list`,
    token: UserReducer.accessToken,
    body: { itemsRequest: itemIds },
  }),
);

/** Adds items of one of the chain's lists to the cart. */
export const postWishListVMItemsCart = endpoint(parseSuccess)(
  'POST_WISHLIST_VM_ITEMS_CART',
  'POST',
  ({ UserReducer }, { listSelected }: ListOnShow, itemIds: ItemIds) => ({
    path: apiPath(UserReducer.storeCode)`wishlists/velmarket/items/cart?wishlist_id=${listSelected}`,
    token: UserReducer.accessToken,
    body: { itemsRequest: itemIds },
  }),
);

/** Copies items of one of the chain's lists to the customer's list `wishlistId`. */
export const postWishListVMRetrieve = endpoint(parseSuccess)(
  'POST_WISHLIST_VM_RETRIEVE',
  'POST',
  (
    { UserReducer: { accessToken, storeCode } },
    { listSelected }: ListOnShow,
    itemIds: ItemIds,
    wishlistId: ListId,
  ) => ({
    path: apiPath(
      storeCode,
    )`wishlists/velmarket/retrieve?velmarket_id=${listSelected}&wishlist_id=${wishlistId}&fw=list`,
    token: accessToken,
    body: { itemsRequest: itemIds },
  }),
);

/**
 * Parsed with `parseAnySuccess`, like the contact form, whereas the other requests that change a
 * list use a stricter choice of parser. The address comes from `emailToShare` in the state of the
 * lists, so it must be stored there or passed in its place.
 */
export const postWishListShare = endpoint(parseAnySuccess)(
  'POST_WISHLIST_SHARE',
  'POST',
  ({ UserReducer }, { listSelected, emailToShare }: ListOnShow & Pick<ListsState, 'emailToShare'>) => ({
    path: apiPath(UserReducer.storeCode)`wishlists/share`,
    token: UserReducer.accessToken,
    body: { wishlistShareRequest: { wishlist_id: listSelected, email: emailToShare } },
  }),
);

/** Subscribes to reminders of a list, with a weekday and a frequency. */
export const postWishListSubscribe = endpoint(parseSuccess)(
  'POST_WISHLIST_SUBSCRIBE',
  'POST',
  (
    { UserReducer },
    { optionDaySelected, optionSubscribeSelect }: Pick<ListsState, 'optionDaySelected' | 'optionSubscribeSelect'>,
    wishlistId: ListId,
  ) => ({
    path: apiPath(UserReducer.storeCode)`wishlists/subscribe`,
    token: UserReducer.accessToken,
    body: {
      wishlistSubscribeRequest: { wishlist_id: wishlistId, freq: optionDaySelected, next: optionSubscribeSelect },
    },
  }),
);

/**
 * Sends the same three fields as `postWishListSubscribe`, so a change to the shape of that body
 * concerns both requests.
 */
export const postWishListUnsubscribe = endpoint(parseSuccess)(
  'POST_WISHLIST_UNSUBSCRIBE',
  'POST',
  ({ UserReducer }, wishlistId: ListId) => ({
    path: apiPath(UserReducer.storeCode)`wishlists/unsubscribe`,
    token: UserReducer.accessToken,
    body: { wishlistSubscribeRequest: { wishlist_id: wishlistId, freq: '', next: '' } },
  }),
);
