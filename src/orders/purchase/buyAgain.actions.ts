import type { Action } from '@reduxjs/toolkit';
import { type Id, isSameId } from '@/api/parser';
import type { Mutation } from '@/api/endpoint';
import { type StatusBody, successMessageOf } from '@/api/statusBody';
import type { MutationResult } from '@/api/result';
import { isRefusal, showError, errorMessageOf } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { hideLoader, showLoader } from '@/app/loader/loader.state';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk, RootState } from '@/app/store';
import { changeCart, ensureFreshCart } from '@/catalog/cart/cart.actions';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import type { Cart, CartItem } from '@/catalog/cart/cart.state';
import { isAddedTwice } from '@/catalog/cart/isAddedTwice';
import { strings } from '@/ui/texts';

const showMessageWithCartButton = (message: string): void =>
  AlertManager.singleAlertTwoButtons(
    '',
    message,
    strings('button.accept'),
    strings('button.goToCart'),
    () => {},
    () => RouteManager.route(RouteManager.cart),
  );

type AddedLines = readonly Pick<CartItem, 'product_id' | 'qty'>[];

const countProduct = (lines: AddedLines, id: Id) =>
  lines.reduce((sum, { product_id, qty }) => sum + (isSameId(product_id, id) ? Number(qty) : 0), 0);

/** Returns true if the cart contains more of any product than before. */
const hasGrown = ({ items = [] }: Cart, before: Cart): boolean =>
  items.some(({ product_id }) => countProduct(items, product_id) > countProduct(before.items ?? [], product_id));

/** Returns true if the cart contains all `added` products in addition to the earlier ones. */
const hasAll = ({ items = [] }: Cart, before: Cart, added: AddedLines): boolean =>
  added.every(({ product_id }) => {
    const missing = countProduct([...(before.items ?? []), ...added], product_id) - countProduct(items, product_id);
    // Compare in grams: decimals aren't exact.
    return Math.round(1000 * missing) <= 0;
  });

type BuyAgainOptions = {
  busy: (on: boolean) => Action;
  /** Action types to dispatch after success or failure. */
  types: readonly [success: string, failed: string];
  /** Returns the products that the request adds, if they are known. Detects missing and duplicate ones. */
  getLinesToAdd: (state: RootState) => AddedLines | undefined;
  /** Shown if the backend sends no message. */
  successMessage?: string;
  /** Finds out why the backend has refused the request. The returned message replaces the backend's. */
  explainRefusal?: () => AppThunk<Promise<string | undefined>>;
};

/** Adds the products of an earlier purchase or of a list to the cart, then offers to open the cart. */
export const buyAgain =
  (
    change: Mutation<Cart | StatusBody>,
    { successMessage = strings('orders.reorderSuccess'), getLinesToAdd, explainRefusal, ...again }: BuyAgainOptions,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(showLoader());
    const added = getLinesToAdd(getState());
    const options = {
      ...again,
      showsError: false,
      wasAppliedIn: (cart: Cart, before: Cart | null) =>
        before?.items && (added ? hasAll(cart, before, added) : hasGrown(cart, before)),
      unknownMessage: strings('cart.mayBeAdded'),
    };
    let isTwice = false;
    const add: AppThunk<Promise<MutationResult<Cart | StatusBody>>> = async (dispatch) => {
      // Another device's products would look like a success if the response gets lost.
      if (getState().CartReducer.cart && !(await dispatch(ensureFreshCart()))) return { is: 'stale' };
      const { cart: before } = getState().CartReducer;
      const result = await dispatch(changeCart(change, options));
      const { cart } = getState().CartReducer;
      isTwice = before !== null && isAddedTwice(added, before.items, cart?.items);
      const isIncomplete = result.is === 'networkError' && cart !== null && before !== null && hasGrown(cart, before);
      return isIncomplete ? { ...result, message: strings('cart.mayBeAdded') } : result;
    };
    const result = await dispatch(runInCartQueue({ is: 'stale' }, add));
    if (result.is === 'done')
      showMessageWithCartButton(isTwice ? strings('cart.addedTwice') : successMessageOf(result.data) || successMessage);
    else if (isRefusal(result)) {
      const reason = explainRefusal && (await dispatch(explainRefusal()));
      if (reason) AlertManager.singleAlert(reason);
      else showMessageWithCartButton(errorMessageOf(result));
    } else showError(result);
    dispatch(hideLoader());
  };
