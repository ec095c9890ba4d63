import { type Id, isSameId } from '@/api/parser';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import { postCartProductsRemoveAll } from '../catalog.endpoints';
import { updatePageQuantity } from '../product/product.actions';
import { getDecreasedQuantity, getIncreasedQuantity, isAtMinimum, getTypedQuantity } from '../product/quantity.rules';
import { getCartLines } from './cart.lines';
import { getCartItems } from './cart.rules';
import { runInCartQueue } from './cart.queue';
import {
  type Cart,
  type CartItem,
  type CartState,
  type QuantityChange,
  setQuantityState,
  setSentQuantity,
} from './cart.state';
import {
  findLineById,
  getSeenQuantitiesOfLine,
  hasQuantity,
  isChangedElsewhere,
  showChangedElsewhere,
} from './changedElsewhere';
import { apiGetCart, changeCart, ensureFreshCart } from './cart.actions';
import { REMOVE_TYPES, putLines, removeLines } from './addToCart.actions';

// Removing

/** Removes lines from the cart. Shows a message instead if another device has changed one of them meanwhile. */
export const removeProducts =
  (products: CartItem | readonly CartItem[]): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const itemIds = [products].flat().flatMap(({ item_id }) => item_id || []);
    if (itemIds.length === 0) return false;
    const isRemoved = ({ item_id }: CartItem) => itemIds.some((id) => isSameId(id, item_id));
    const { CartReducer: seen } = getState();
    return dispatch(
      runInCartQueue<boolean>(false, async (dispatch) => {
        if (!(await dispatch(ensureFreshCart()))) return false;
        const lines = getCartItems(getState().CartReducer.cart).filter(isRemoved);
        const unseenLine = lines.find((line) =>
          isChangedElsewhere(getState(), line, getSeenQuantitiesOfLine(seen, line.item_id)),
        );
        if (unseenLine) {
          showChangedElsewhere(unseenLine);
          return false;
        }
        // Another device may have removed them already.
        if (lines.length > 0 && (await dispatch(removeLines(lines.map(({ item_id }) => item_id)))).is !== 'done')
          return false;
        for (const itemId of itemIds) dispatch(setQuantityState(itemId));
        return true;
      }),
    );
  };

const isEmpty = ({ items }: Cart) => items?.length === 0;

/** Empties the cart. Shows a message instead if another device has changed it since the customer saw it in `shown`. */
export const apiPostCartProductsRemoveAll =
  (shown?: CartState): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const seen = shown ?? getState().CartReducer;
    return dispatch(
      runInCartQueue<boolean>(false, async (dispatch) => {
        if (!(await dispatch(ensureFreshCart()))) return false;
        const lines = getCartItems(getState().CartReducer.cart);
        if (lines.some((line) => !hasQuantity(line, getSeenQuantitiesOfLine(seen, line.item_id)))) {
          AlertManager.singleAlert(strings('cart.notEmptied'));
          return false;
        }
        const options = { wasAppliedIn: isEmpty, types: REMOVE_TYPES };
        const { is } = await dispatch(changeCart(postCartProductsRemoveAll(), options));
        if (is !== 'done') return false;
        for (const itemId of Object.keys(getState().CartReducer.quantities)) dispatch(setQuantityState(itemId));
        return true;
      }),
    );
  };

/** Asks the customer before it empties the cart. Then refetches it: another device may have added products meanwhile. */
export const confirmEmptyingCart = (): AppThunk => (dispatch, getState) => {
  const { CartReducer: shown } = getState();
  if (shown.isLoading) return;
  AlertManager.confirm(strings('cart.titleEmptyCart'), strings('cart.messageEmptyCart'), async () => {
    const { is } = await dispatch(apiGetCart({ showsError: true }));
    if (is === 'done') await dispatch(apiPostCartProductsRemoveAll(shown));
  });
};

// Quantity of a line

const DEBOUNCE_TIME = 1000;

/** Sends the quantity of a line as the customer sees it. Shows a message if another device has changed it, too. */
const sendLine =
  ({ item_id, product_id, qty }: CartItem, change: QuantityChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const saved = findLineById(getState().CartReducer.cart?.items, item_id);
    const isMerged = isChangedElsewhere(getState(), saved, [change.before, qty]);
    dispatch(setSentQuantity(item_id, qty));
    const { is } = await dispatch(putLines([{ item_id, product_id, qty, options: [] }]));
    dispatch(setSentQuantity(item_id));
    if (is === 'done' && isMerged) showChangedElsewhere(findLineById(getCartLines(getState().CartReducer), item_id));
  };

/** Sends the latest quantity of a line, after the pending requests of the cart. */
const sendQuantity = (itemId: Id) =>
  runInCartQueue(undefined, async (dispatch, getState) => {
    const getChange = () => getState().CartReducer.quantities[itemId];
    const findLine = () => findLineById(getCartLines(getState().CartReducer), itemId);
    // The quantity has already been sent or dropped.
    if (!getChange()) return;
    const product = findLine()?.name ?? '';
    const isUpToDate = await dispatch(ensureFreshCart());
    const change = getChange();
    const line = findLine();
    if (isUpToDate && change) {
      if (line) await dispatch(sendLine(line, change));
      else AlertManager.singleAlert(strings('cart.removedElsewhere', { product }));
    }
    if (getChange()?.id === change?.id) dispatch(setQuantityState(itemId));
  });

/**
 * Shows a new quantity at once (optimistic update), and sends it after a second without another change (debounce). Each
 * line has its own timer.
 */
export const setQuantity =
  (itemId: Id, quantity: string, isTyped = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const getLastId = () => getState().CartReducer.quantities[itemId]?.id;
    dispatch(setQuantityState(itemId, quantity, isTyped));
    // A quantity typed on a card is applied after the product's page has opened.
    dispatch(updatePageQuantity());
    const id = getLastId();
    await wait(DEBOUNCE_TIME);
    if (getLastId() === id) await dispatch(sendQuantity(itemId));
  };

/** Sends all waiting quantities now. Returns true if they and all pending changes succeed. */
export const flushCartChanges = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { failures, quantities } = getState().CartReducer;
  for (const itemId of Object.keys(quantities)) void dispatch(sendQuantity(itemId));
  return dispatch(runInCartQueue(false, async () => getState().CartReducer.failures === failures));
};

const changeQuantity =
  ({ item_id }: CartItem, next: (line: CartItem) => string | undefined, isTyped = false): AppThunk =>
  (dispatch, getState) => {
    // Use the current line: quick taps come faster than renders.
    const line = findLineById(getCartLines(getState().CartReducer), item_id);
    const quantity = line?.qty && next(line);
    if (quantity) void dispatch(setQuantity(item_id, quantity, isTyped));
  };

export const quantityIncrease = (line: CartItem) => changeQuantity(line, getIncreasedQuantity);
export const quantityDecrease = (line: CartItem) =>
  changeQuantity(line, (current) => (isAtMinimum(current) ? undefined : getDecreasedQuantity(current)));
export const quantityUpdate = (line: CartItem, text: string) =>
  changeQuantity(line, (current) => getTypedQuantity(current, text), true);

/** Applies a quantity typed on a product card: 0 removes the line, an empty field changes nothing. */
export const applyTypedQuantity =
  (line: CartItem, text: string): AppThunk =>
  (dispatch) => {
    const typed = Number.parseInt(text, 10);
    if (Number.isNaN(typed)) return;
    if (typed === 0) void dispatch(removeProducts(line));
    else dispatch(quantityUpdate(line, text));
  };
