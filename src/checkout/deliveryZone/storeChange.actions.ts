import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setShoppingPlace } from '@/account/session/place.actions';
import {
  type ShoppingPlace,
  type PlaceChange,
  isCurrentChange,
  mustConfirmStoreChange,
  getPlaceAtShop,
  getPlaceInZone,
  getPlaceOfOrder,
  getShoppingPlace,
} from '@/account/session/place.rules';
import { isLoggedIn } from '@/account/session/session.rules';
import { setUserDataProps } from '@/account/session/user.state';
import type { Id } from '@/api/parser';
import { watchSession } from '@/api/fetchQuery';
import { getStoreCode } from '@/api/path';
import { type MutationResult, hasNoResponse, isFailed } from '@/api/result';
import { retryLater } from '@/api/retryLater';
import { isUnauthorized, errorMessageOf } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import { openHome } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { clearDataCart } from '@/catalog/cart/cart.state';
import { setHomeDataState } from '@/catalog/home/home.state';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { strings } from '@/ui/texts';
import type { DeliveryZone, PickupShop } from '../postalCode/postalCode.state';
import { apiCartModifications } from './cartModifications.actions';
import { saveOrderDestination, saveShoppingPlace } from './saveShoppingPlace.actions';

export const setPlaceChange = (value?: PlaceChange) => setUserExtraInfoState({ prop: 'placeChange', value });

/**
 * Asks the customer about a change of the shopping place. Returns true if they accept, or `undefined` if the change is
 * no longer current, for example after a logout.
 */
export const confirmPlaceChange =
  (change: PlaceChange, message: string): AppThunk<Promise<boolean | undefined>> =>
  (dispatch, getState) => {
    const { cpChangeWarningTitle: title, navigationConfig: texts } = getState().AppReducer;
    dispatch(setPlaceChange(change));
    return new Promise((resolve) => {
      const decide = (accepts: boolean) => () => resolve(isCurrentChange(change, getState()) ? accepts : undefined);
      AlertManager.singleAlertTwoButtons(
        title || strings('deliveryZone.alert.title'),
        message,
        texts?.button_text_cancel || strings('deliveryZone.alert.cancel'),
        texts?.button_text_accept || strings('deliveryZone.alert.accept'),
        decide(false),
        decide(true),
      );
    });
  };

/**
 * Reloads the configuration if the store has changed. For logged-in customers who already had a store, also reloads the
 * cart and the reserved time slot.
 */
const reloadAfterStoreChange =
  (before: ShoppingPlace): AppThunk =>
  (dispatch, getState) => {
    if (getStoreCode(getState().UserReducer.storeCode) === getStoreCode(before.storeCode)) return;
    if (!before.storeCode || !isLoggedIn(getState())) return void dispatch(apiGetGlobalConfig());
    // The backend compares the cart with this store. After several quick changes, it must be the store before the first
    // change.
    dispatch(setUserDataProps({ prop: 'oldStoreCode', value: before.storeCode }));
    void dispatch(apiCartModifications(true));
    void dispatch(apiGetMyScheduleReservation());
  };

/** Marks the change of the shopping place as finished. For logged-in customers, also refetches the account's data. */
const finishPlaceChange = (): AppThunk => (dispatch, getState) => {
  dispatch(setPlaceChange());
  if (isLoggedIn(getState())) void dispatch(apiGetCustomerExtraInfo());
};

/** Completes a change that is saved in the account, or a guest's. */
export const completePlaceChange =
  ({ from }: PlaceChange): AppThunk =>
  (dispatch) => {
    dispatch(finishPlaceChange());
    dispatch(reloadAfterStoreChange(from));
  };

/** Saves the place in the account. Returns false after a network or server error. */
const savePlaceOnce =
  (change: PlaceChange): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const result = await dispatch(saveShoppingPlace(change));
    if (hasNoResponse(result)) return false;
    if (isCurrentChange(change, getState())) dispatch(completePlaceChange(change));
    return true;
  };

/** Saves the place in the account. Retries until it succeeds: until then, the account may contain another place. */
export const savePlaceInBackground =
  (change: PlaceChange): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (!(await dispatch(savePlaceOnce(change)))) void dispatch(retryLater('place', savePlaceOnce(change)));
  };

/**
 * Restores the previous place, also in the account: the backend may have saved the new one although the response got
 * lost.
 */
const restoreShoppingPlace =
  ({ from }: PlaceChange): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const back: PlaceChange = { step: 'moved', from, to: from };
    dispatch(setPlaceChange(back));
    dispatch(setShoppingPlace(from));
    void dispatch(apiGetGlobalConfig());
    void dispatch(apiGetCart());
    await dispatch(savePlaceInBackground(back));
  };

/**
 * Completes a change of the shopping place. For logged-in customers, saves it in the account first. If that fails, they
 * can usually retry or go back.
 */
const saveOrRestorePlace =
  (given: PlaceChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const change: PlaceChange = { ...given, step: 'moved' };
    dispatch(setPlaceChange(change));
    const result = isLoggedIn(getState()) ? await dispatch(saveShoppingPlace(change)) : undefined;
    // Don't offer a retry after an expired session: the logout that follows clears the change.
    if (!isCurrentChange(change, getState()) || (result && isUnauthorized(result))) return;
    if (!result || !isFailed(result)) return dispatch(completePlaceChange(change));
    const wantsRetry = await dispatch(confirmPlaceChange({ ...change }, errorMessageOf(result)));
    if (wantsRetry !== undefined)
      await dispatch(wantsRetry ? saveOrRestorePlace(change) : restoreShoppingPlace(change));
  };

/** Returns the place to which the customer can return if the next change can't be saved. */
const getLastSavedPlace = (): AppThunk<ShoppingPlace> => (_, getState) =>
  getState().UserExtraInfoReducer.placeChange?.from ?? getShoppingPlace(getState());

/** Changes where the customer buys. Resolves when the place is saved in the account, if the customer is logged in. */
const changeShoppingPlace =
  (to: ShoppingPlace): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const from = dispatch(getLastSavedPlace());
    dispatch(setShoppingPlace(to));
    const saved = dispatch(saveOrRestorePlace({ step: 'moved', from, to }));
    // Changes of the cart wait until the place is saved: they are meant for the new store.
    return isLoggedIn(getState()) ? dispatch(runInCartQueue(undefined, () => saved)) : saved;
  };

/** Opens the home of a new store. The change of the store fetches the cart and the reservation itself. */
export const openHomeOfNewStore = (): AppThunk => (dispatch, getState) => {
  if (isLoggedIn(getState())) dispatch(setHomeDataState({ prop: 'loadApiCart', value: false }));
  openHome();
};

/** Enters or leaves a special store, which has a cart of its own. */
export const changeSpecialStore =
  (to: ShoppingPlace): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { storeCode } = dispatch(getLastSavedPlace());
    dispatch(clearDataCart());
    await dispatch(changeShoppingPlace(to));
    if (getStoreCode(storeCode) !== getStoreCode(to.storeCode) || !isLoggedIn(getState())) return;
    // The customer has left the special store before it was saved: only the phone's cart is empty.
    void dispatch(apiGetCart());
    void dispatch(apiGetMyScheduleReservation());
  };

/** Ends a declined change. Continues the one `before`: the current place may not be saved in the account yet. */
const resumeEarlierChange =
  (before?: PlaceChange): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const unsaved = before?.step === 'moved' ? before : undefined;
    dispatch(setPlaceChange(unsaved));
    // `restoreShoppingPlace` uses the same place for `from` and `to`.
    if (unsaved)
      await dispatch(unsaved.from === unsaved.to ? savePlaceInBackground(unsaved) : saveOrRestorePlace(unsaved));
  };

/** Changes where the customer buys. Usually asks for a confirmation first if that changes the store. */
const confirmAndChangePlace =
  (to: ShoppingPlace, onEnd: () => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (mustConfirmStoreChange(getState(), to)) {
      const { placeChange: before } = getState().UserExtraInfoReducer;
      const { cpChangeWarningMessage: message } = getState().AppReducer;
      const question: PlaceChange = { step: 'asked', from: dispatch(getLastSavedPlace()), to };
      const accepts = await dispatch(confirmPlaceChange(question, message || strings('deliveryZone.alert.body')));
      if (accepts === false) await dispatch(resumeEarlierChange(before));
      if (!accepts) return;
    }
    void dispatch(changeShoppingPlace(to));
    onEnd();
  };

export const switchToDeliveryZone = (zone: DeliveryZone, postalCode: string, onEnd: () => void) =>
  confirmAndChangePlace(getPlaceInZone(zone, postalCode), onEnd);

export const switchToPickupShop = (shop: PickupShop, postalCode: string, onEnd: () => void) =>
  confirmAndChangePlace(getPlaceAtShop(shop, postalCode), onEnd);

/** Returns a `PlaceChange` from the current place to itself. */
export const createEmptyPlaceChange =
  (step: PlaceChange['step']): AppThunk<PlaceChange> =>
  (_, getState) => {
    const here = getShoppingPlace(getState());
    return { step, from: here, to: here };
  };

// In the checkout

/**
 * Asks whether to change to the store that must send the order. Returns `undefined` if the question is outdated, for
 * example after a logout.
 */
export const confirmStoreChange =
  (message: string): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const { placeChange: before } = getState().UserExtraInfoReducer;
    const accepts = await dispatch(confirmPlaceChange(dispatch(createEmptyPlaceChange('asked')), message));
    if (accepts === false) void dispatch(resumeEarlierChange(before));
    return accepts;
  };

export type OrderDestination = Pick<ShoppingPlace, 'defaultPickupShop' | 'postalCode'> & { defaultTaquillaShop: Id };

/** Saves the order's destination in the account, and changes to the store that the backend returns for it. */
export const changeStoreForOrder =
  ({ defaultTaquillaShop, ...destination }: OrderDestination): AppThunk<Promise<MutationResult<unknown>>> =>
  async (dispatch, getState) => {
    const { UserReducer: before } = getState();
    const isSessionOver = watchSession(getState);
    const from = getShoppingPlace(getState());
    const change: PlaceChange = { step: 'moved', from, to: { ...from, ...destination } };
    dispatch(setPlaceChange(change));
    const result = await dispatch(saveOrderDestination(change.to, defaultTaquillaShop));
    if (!isCurrentChange(change, getState())) return { is: 'stale' };
    dispatch(setPlaceChange());
    if (result.is === 'done' && result.data?.message) {
      dispatch(setUserExtraInfoState({ prop: 'defaultTaquillaShop', value: defaultTaquillaShop }));
      dispatch(setShoppingPlace(getPlaceOfOrder(change.to, result.data.message)));
      dispatch(setUserDataProps({ prop: 'oldStoreCode', value: before.storeCode }));
    }
    // If the response got lost, only the account shows where the customer buys.
    await dispatch(apiGetCustomerExtraInfo());
    return isSessionOver() ? { is: 'stale' } : result;
  };
