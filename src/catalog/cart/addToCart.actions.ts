import { isLoggedIn } from '@/account/session/session.rules';
import { type Id, isSameId } from '@/api/parser';
import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { strings } from '@/ui/texts';
import { type RequestLine, postCartProducts, postCartProductsRemove, putCartProducts } from '../catalog.endpoints';
import { resetPageQuantity } from '../product/product.actions';
import { getChosenChild, getCartLineOfPage } from '../product/product.rules';
import { type ProductState, ItemType, setQuantities } from '../product/product.state';
import { addQuantities } from '../product/quantity.rules';
import {
  type ProductOfRecipe,
  getJsonProducts,
  getJsonProductsFromCart,
  getJsonProductsFromRecipe,
} from '../product/requestLines';
import { setLoadingItemListState } from '../productsList/productsList.state';
import { getCartLines } from './cart.lines';
import { runInCartQueue } from './cart.queue';
import { isAddedTwice } from './isAddedTwice';
import {
  type LinesToSend,
  cartHasLines,
  findLineToChange,
  findLineWithNewOptions,
  getLinesToSend,
} from './linesToSend';
import { type Cart, type CartItem, type CartState, CartTypes, setQuantityState } from './cart.state';
import { describeQuantity, isChangedElsewhere, showChangedElsewhere } from './changedElsewhere';
import { type CartChangeOptions, changeCart, ensureFreshCart } from './cart.actions';

const POST_TYPES = [CartTypes.POST_CART_PRODUCTS_SUCCESS, CartTypes.POST_CART_PRODUCTS_FAILED] as const;
const PUT_TYPES = [CartTypes.PUT_CART_PRODUCTS_SUCCESS, CartTypes.PUT_CART_PRODUCTS_FAILED] as const;
export const REMOVE_TYPES = [
  CartTypes.POST_CART_PRODUCTS_REMOVE_SUCCESS,
  CartTypes.POST_CART_PRODUCTS_REMOVE_FAILED,
] as const;

type AddOptions = Pick<CartChangeOptions, 'busy' | 'showsError' | 'unknownMessage'> & {
  /** If true, tells the backend that the customer found the products in a list, such as search results or a recipe. */
  fromList?: boolean;
};

type SendOptions = AddOptions & {
  /** Quantities that the new ones replace. Those of later taps are still sent afterwards. Default: all. */
  waiting?: CartState['quantities'];
};

const postLines = (lines: readonly RequestLine[], { fromList = false, ...options }: AddOptions) =>
  changeCart(postCartProducts(lines, fromList), { wasAppliedIn: cartHasLines(lines), types: POST_TYPES, ...options });

export const putLines = (lines: readonly RequestLine[], { fromList = false, ...options }: AddOptions = {}) =>
  changeCart(putCartProducts(lines, fromList), { wasAppliedIn: cartHasLines(lines), types: PUT_TYPES, ...options });

export const removeLines = (itemIds: readonly Id[]) =>
  changeCart(postCartProductsRemove(itemIds), {
    wasAppliedIn: ({ items = [] }: Cart) => !items.some(({ item_id }) => itemIds.some((id) => isSameId(id, item_id))),
    types: REMOVE_TYPES,
  });

/**
 * `addedTwice`: the phone has repeated the request, and the cart contains more than intended. `merged`: another device
 * had changed the quantity, and the customer has seen a message about it.
 */
type AddResult = 'added' | 'addedTwice' | 'merged' | false;

/**
 * Changes existing lines, then adds new ones. If adding fails, restores the old quantities, so that a retry doesn't add
 * products twice.
 */
const sendLines =
  ({ changed, added, original }: LinesToSend, { waiting, ...options }: SendOptions): AppThunk<Promise<AddResult>> =>
  async (dispatch, getState) => {
    const { quantities } = getState().CartReducer;
    // Drop these lines' quantities that are waiting to be sent: the new ones replace them.
    for (const { item_id } of changed)
      if (!waiting || waiting[item_id]?.id === quantities[item_id]?.id) dispatch(setQuantityState(item_id));
    if (changed.length > 0 && (await dispatch(putLines(changed, options))).is !== 'done') return false;
    if (added.length === 0) return 'added';
    const before = getCartLines(getState().CartReducer);
    const { is } = await dispatch(postLines(added, options));
    if (is === 'done')
      return isAddedTwice(added, before, getCartLines(getState().CartReducer)) ? 'addedTwice' : 'added';
    if (original.length > 0) await dispatch(putLines(original, { showsError: false }));
    return false;
  };

/**
 * Puts products into the cart. If the cart already contains a product, `addsToExisting` adds the new quantity to the
 * old one instead of replacing it.
 */
const putIntoCart = (newLines: readonly RequestLine[], addsToExisting: boolean, options: SendOptions) =>
  runInCartQueue<AddResult>(false, async (dispatch, getState) => {
    if (!(await dispatch(ensureFreshCart()))) return false;
    const unknownMessage = addsToExisting ? strings('cart.mayBeAdded') : undefined;
    const lines = getLinesToSend(newLines, getCartLines(getState().CartReducer), addsToExisting);
    return dispatch(sendLines(lines, { ...options, unknownMessage }));
  });

/**
 * Adds the quantity of a changed line to `other`, which has the same options, and removes the line. Changing the line
 * could replace the other one.
 */
const moveToOtherLine =
  (changed: RequestLine, other: CartItem, options: AddOptions): AppThunk<Promise<AddResult>> =>
  async (dispatch) => {
    const sum = { ...changed, item_id: other.item_id, qty: addQuantities(other, changed.qty) };
    dispatch(setQuantityState(other.item_id));
    if ((await dispatch(putLines([sum], options))).is !== 'done') return false;
    if ((await dispatch(removeLines([changed.item_id]))).is === 'done') return 'added';
    await dispatch(putLines([{ ...sum, qty: other.qty }], { showsError: false }));
    return false;
  };

type PutProductOptions = SendOptions & {
  /** Quantities that the customer has seen in the cart, if the new one replaces them. Otherwise it is added. */
  replaced?: readonly string[];
};

/**
 * Puts one product into the cart. Shows a message if another device has changed its quantity meanwhile. Only for actions
 * in the cart's queue.
 */
const putProduct =
  (newLine: RequestLine, { replaced, waiting, ...options }: PutProductOptions): AppThunk<Promise<AddResult>> =>
  async (dispatch, getState) => {
    const findLine = () => findLineToChange(newLine, getState().CartReducer.cart?.items ?? []);
    const isCartKnown = getState().CartReducer.cart !== null;
    if (!(await dispatch(ensureFreshCart()))) return false;
    const isMerged =
      isCartKnown && isChangedElsewhere(getState(), findLine(), replaced && [...replaced, String(newLine.qty)]);
    const other = findLineWithNewOptions(newLine, getCartLines(getState().CartReducer));
    const result = await dispatch(
      other
        ? moveToOtherLine(newLine, other, options)
        : putIntoCart([newLine], !replaced, { ...options, waiting: replaced && waiting }),
    );
    if (result !== 'added' || !isMerged) return result;
    showChangedElsewhere(findLine());
    return 'merged';
  };

/** Returns a message with the quantity of a changed line. */
const getChangedMessage = (line: CartItem): string =>
  strings('cart.changed', { product: line.name, quantity: describeQuantity(line) });

/** Returns a message such as "Added 2 articles", with the product's name. */
function getAddedMessage(page: ProductState): string {
  const { data, quantityUn, quantityKgs, quantityGrs } = page;
  const product = data?.name ?? '';
  const isByUnits = data?.measure_unit !== 'KG' || getChosenChild(page)?.measure_unit === 'UN';
  if (isByUnits) return strings('cart.addedUn', { count: quantityUn, product });
  if (quantityKgs === 0) return strings('cart.addedKg.grs', { grs: quantityGrs, product });
  return strings('cart.addedKg.kgs', { kgr: quantityKgs, grs: quantityGrs, product });
}

const showAboveProductPage = (message: string) => {
  if (RouteManager.currentScene() !== RouteManager.productDetail) return;
  RouteManager.route(RouteManager.lightBoxProduct, { message });
};

/**
 * Shows the quantity that is now in the cart: the backend may have changed the one that was sent. Keeps a quantity that
 * the customer has chosen since `sent`.
 */
const showSavedQuantity =
  (sent: ProductState): AppThunk =>
  (dispatch, getState) => {
    const { ProductReducer: page } = getState();
    const isSamePage =
      isSameId(page.data?.product_id, sent.data?.product_id) && isSameId(page.data?.item_id, sent.data?.item_id);
    if (!isSamePage) return;
    const isChosenSince = page !== sent && page.isQuantityChosen;
    const quantityInCart = getCartLineOfPage(getState())?.qty ?? '';
    dispatch(isChosenSince ? setQuantities({ quantityInCart }) : resetPageQuantity());
  };

/** Returns the quantities in the cart that the customer has seen on the product page, or `undefined` if there were none. */
function getSeenQuantities(page: ProductState, { CartReducer }: RootState): readonly string[] | undefined {
  const line = getCartLineOfPage({ ProductReducer: page, CartReducer });
  if (!line) return undefined;
  const { before } = CartReducer.quantities[line.item_id] ?? {};
  return before === undefined ? [page.quantityInCart] : [page.quantityInCart, before];
}

type PutPageOptions = {
  productId?: Id;
  fromList?: boolean;
  /** True if the customer couldn't know the quantity in the cart. The new one is then added to it. */
  isGuestPage?: boolean;
  /** Quantities that were waiting to be sent when the customer confirmed the new one. Default: the current ones. */
  waiting?: CartState['quantities'];
};

/** Puts the product of a page or panel into the cart, or changes its line there. The page may be closed by now. */
export const putPageIntoCart =
  (
    page: ProductState,
    { productId, fromList, isGuestPage = false, waiting }: PutPageOptions = {},
  ): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isLine = page.data?.item_type === ItemType.CART;
    const [newLine] = (isLine ? getJsonProductsFromCart(page) : getJsonProducts(page)) ?? [];
    if (!newLine) return false;
    const options = { fromList, busy: productId ? (on: boolean) => setLoadingItemListState(productId, on) : undefined };
    const replaced = isGuestPage ? undefined : getSeenQuantities(page, getState());
    const { quantities } = getState().CartReducer;
    const put = isGuestPage
      ? putIntoCart([newLine], true, options)
      : putProduct(newLine, { ...options, replaced, waiting: waiting ?? quantities });
    return dispatch(
      runInCartQueue<boolean>(false, async (dispatch) => {
        const result = await dispatch(put);
        if (result === 'addedTwice') AlertManager.singleAlert(strings('cart.addedTwice'));
        else if (result === 'added' && !isLine) {
          const line = replaced && findLineToChange(newLine, getState().CartReducer.cart?.items ?? []);
          showAboveProductPage(line ? getChangedMessage(line) : getAddedMessage(page));
        }
        if (result) dispatch(showSavedQuantity(page));
        return result !== false;
      }),
    );
  };

/**
 * Puts the product from the product page's state into the cart, or changes its line there. Guests log in first. The app
 * then calls this again with the `guestPage` on which they have tapped "Add": another product may be open by now.
 * `productId` doesn't select the product: it only shows a product of the list as loading.
 */
export const addToCart =
  (productId?: Id, fromList = false, guestPage?: ProductState): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const page = guestPage ?? getState().ProductReducer;
    if (!isLoggedIn(getState())) {
      RouteManager.route(RouteManager.authScene, { addCart: true, productId, productPage: page });
      return false;
    }
    return dispatch(putPageIntoCart(page, { productId, fromList, isGuestPage: guestPage !== undefined }));
  };

/** Adds a recipe's products to the cart, on top of their quantities there. */
export const addToCartFromRecipe =
  (products: readonly ProductOfRecipe[]): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (!isLoggedIn(getState())) {
      RouteManager.route(RouteManager.authScene, { closeAfterSuccess: true });
      return false;
    }
    // Ignore a double tap: the second tap can come before the button is disabled.
    if (getState().CartReducer.isLoading) return false;
    const lines = getJsonProductsFromRecipe(products, getState().UserReducer.storeCode);
    const result = await dispatch(putIntoCart(lines, true, { fromList: true }));
    if (result)
      AlertManager.singleAlert(strings(result === 'addedTwice' ? 'cart.addedTwice' : 'recipes.productsAddedToCart'));
    return result !== false;
  };
