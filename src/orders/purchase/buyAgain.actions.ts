import type { Action } from '@reduxjs/toolkit';
import { isSameId } from '@/api/parser';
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

/** Returns true if the cart contains more than before, and `undefined` if the earlier cart is unknown. */
const hasAddedProducts = ({ items = [] }: Cart, before: Cart | null): boolean | undefined =>
  before?.items &&
  items.some(({ item_id, qty }) => {
    const line = before.items?.find((known) => isSameId(known.item_id, item_id));
    return Number(qty) > Number(line?.qty ?? 0);
  });

type BuyAgainOptions = {
  busy: (on: boolean) => Action;
  /** Action types to dispatch after success or failure. */
  types: readonly [success: string, failed: string];
  /** Returns the products that the request adds, if they are known. Only used to detect that they were added twice. */
  getLinesToAdd: (state: RootState) => readonly Pick<CartItem, 'product_id' | 'qty'>[] | undefined;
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
    const options = {
      ...again,
      showsError: false,
      wasAppliedIn: hasAddedProducts,
      unknownMessage: strings('cart.mayBeAdded'),
    };
    let isTwice = false;
    const add: AppThunk<Promise<MutationResult<Cart | StatusBody>>> = async (dispatch) => {
      // Another device's products would look like a success if the response gets lost.
      if (getState().CartReducer.cart && !(await dispatch(ensureFreshCart()))) return { is: 'stale' };
      const { cart: before } = getState().CartReducer;
      const result = await dispatch(changeCart(change, options));
      isTwice =
        before !== null && isAddedTwice(getLinesToAdd(getState()), before.items, getState().CartReducer.cart?.items);
      return result;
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
