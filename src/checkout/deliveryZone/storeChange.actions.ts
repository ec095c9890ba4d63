import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import type { ExtraInfoChange } from '@/account/session/extraInfo.rules';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setShoppingPlace } from '@/account/session/place.actions';
import {
  type ShoppingPlace,
  type PlaceChange,
  isCurrentChange,
  mustConfirmStoreChange,
  getPlaceAtShop,
  getPlaceInZone,
  getShoppingPlace,
} from '@/account/session/place.rules';
import { isLoggedIn } from '@/account/session/session.rules';
import { setUserDataProps } from '@/account/session/user.state';
import type { Id } from '@/api/parser';
import { watchSession } from '@/api/fetchQuery';
import { getStoreCode } from '@/api/path';
import { type MutationResult, type Result, isFailed } from '@/api/result';
import { isUnauthorized, errorMessageOf } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { wait } from '@/platform/wait';
import { strings } from '@/ui/texts';
import type { DeliveryZone, PickupShop } from '../postalCode/postalCode.state';
import { apiCartModifications } from './cartModifications.actions';
import { saveOrderDestination, saveShoppingPlace } from './saveShoppingPlace.actions';

const setPlaceChange = (value?: PlaceChange) => setUserExtraInfoState({ prop: 'placeChange', value });

/**
 * Asks the customer about a change of the shopping place. Returns true if they accept, or `undefined` if the change is
 * no longer current, for example after a logout.
 */
const confirmPlaceChange =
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

/**
 * Saves the restored place in the account. After a network or server error, retries later with exponential backoff:
 * until then, the account may contain the place that the customer has rejected.
 */
const saveRestoredPlace =
  (back: PlaceChange, pause = 10_000): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const result = await dispatch(saveShoppingPlace(back));
    if (isFailed(result) && result.is !== 'refused')
      void wait(pause).then(() => dispatch(saveRestoredPlace(back, 2 * pause)));
    else if (isCurrentChange(back, getState())) dispatch(finishPlaceChange());
  };

/**
 * Restores the previous place, also in the account: the backend may have saved the new one although the response got
 * lost.
 */
const restoreShoppingPlace =
  ({ from }: PlaceChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { corrivelaRealPostcode: real } = from;
    const isOtherMode = real !== getShoppingPlace(getState()).corrivelaRealPostcode;
    const preferences = isOtherMode ? { corrivelaRealPostcode: real || '-' } : {};
    const back: PlaceChange = { step: 'moved', from, to: from, preferences };
    dispatch(setPlaceChange(back));
    dispatch(setShoppingPlace(from));
    void dispatch(apiGetGlobalConfig());
    void dispatch(apiGetCart());
    await dispatch(saveRestoredPlace(back));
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
    if (!result || !isFailed(result)) {
      dispatch(finishPlaceChange());
      return dispatch(reloadAfterStoreChange(change.from));
    }
    const wantsRetry = await dispatch(confirmPlaceChange({ ...change }, errorMessageOf(result)));
    if (wantsRetry !== undefined)
      await dispatch(wantsRetry ? saveOrRestorePlace(change) : restoreShoppingPlace(change));
  };

/** Returns the place to which the customer can return if the next change can't be saved. */
const getLastSavedPlace = (): AppThunk<ShoppingPlace> => (_, getState) =>
  getState().UserExtraInfoReducer.placeChange?.from ?? getShoppingPlace(getState());

/**
 * Changes where the customer buys. For logged-in customers, also saves the place and the `preferences` in the account.
 */
export const changeShoppingPlace =
  (to: ShoppingPlace, preferences: ExtraInfoChange = {}): AppThunk =>
  (dispatch, getState) => {
    const from = dispatch(getLastSavedPlace());
    dispatch(setShoppingPlace(to));
    const saved = dispatch(saveOrRestorePlace({ step: 'moved', from, to, preferences }));
    // Changes of the cart wait until the place is saved: they are meant for the new store.
    if (isLoggedIn(getState())) void dispatch(runInCartQueue(undefined, () => saved));
  };

/** Ends a declined change. Continues the one `before`: the current place may not be saved in the account yet. */
const resumeEarlierChange =
  (before?: PlaceChange): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const unsaved = before?.step === 'moved' ? before : undefined;
    dispatch(setPlaceChange(unsaved));
    // `restoreShoppingPlace` uses the same place for `from` and `to`.
    if (unsaved) await dispatch(unsaved.from === unsaved.to ? saveRestoredPlace(unsaved) : saveOrRestorePlace(unsaved));
  };

/** Changes where the customer buys. Usually asks for a confirmation first if that changes the store. */
const confirmAndChangePlace =
  (to: ShoppingPlace, onEnd: () => void, given?: ExtraInfoChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (mustConfirmStoreChange(getState(), to)) {
      const { placeChange: before } = getState().UserExtraInfoReducer;
      const { cpChangeWarningMessage: message } = getState().AppReducer;
      const question: PlaceChange = { step: 'asked', from: dispatch(getLastSavedPlace()), to, preferences: {} };
      const accepts = await dispatch(confirmPlaceChange(question, message || strings('deliveryZone.alert.body')));
      if (accepts === false) await dispatch(resumeEarlierChange(before));
      if (!accepts) return;
    }
    // Selecting a place ends the restricted delivery mode. Clear the postal code to which the customer would have
    // returned.
    const left = to.corrivelaRealPostcode ? { corrivelaRealPostcode: '-' } : undefined;
    dispatch(changeShoppingPlace({ ...to, corrivelaRealPostcode: '' }, { ...given, ...left }));
    onEnd();
  };

export const switchToDeliveryZone =
  (zone: DeliveryZone, postalCode: string, onEnd: () => void): AppThunk<Promise<void>> =>
  (dispatch, getState) =>
    dispatch(confirmAndChangePlace(getPlaceInZone(zone, postalCode, getShoppingPlace(getState())), onEnd));

export const switchToPickupShop =
  (shop: PickupShop, postalCode: string, onEnd: () => void): AppThunk<Promise<void>> =>
  (dispatch, getState) =>
    dispatch(
      confirmAndChangePlace(getPlaceAtShop(shop, postalCode, getShoppingPlace(getState())), onEnd, {
        idIslandSelect: String(shop.island_id),
      }),
    );

/** Switches to the store and the postal code that are saved in the customer's account, and opens the home. */
const switchToAccountPlace = (): AppThunk<Promise<Result<unknown>>> => (dispatch) => {
  dispatch(setPlaceChange());
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
  return dispatch(apiGetCustomerExtraInfo());
};

/** Returns a `PlaceChange` from the current place to itself, for `confirmPlaceChange`. */
const createEmptyPlaceChange = (): AppThunk<PlaceChange> => (_, getState) => {
  const here = getShoppingPlace(getState());
  return { step: 'asked', from: here, to: here, preferences: {} };
};

/** After a login, asks which place to use if the account and the app have different ones. */
export const resolvePlaceConflict =
  (question: string, problem = ''): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const change = dispatch(createEmptyPlaceChange());
    const usesAccount = await dispatch(confirmPlaceChange(change, problem + question));
    if (usesAccount === undefined) return;
    const result = await dispatch(usesAccount ? switchToAccountPlace() : saveShoppingPlace(change));
    if (isFailed(result) && !isUnauthorized(result))
      await dispatch(resolvePlaceConflict(question, `${errorMessageOf(result)}\n\n`));
    else if (result.is === 'done' && isCurrentChange(change, getState())) dispatch(finishPlaceChange());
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
    const accepts = await dispatch(confirmPlaceChange(dispatch(createEmptyPlaceChange()), message));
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
    const change: PlaceChange = { step: 'moved', from, to: { ...from, ...destination }, preferences: {} };
    dispatch(setPlaceChange(change));
    const result = await dispatch(saveOrderDestination(change.to, defaultTaquillaShop));
    if (!isCurrentChange(change, getState())) return { is: 'stale' };
    dispatch(setPlaceChange());
    if (result.is === 'done' && result.data?.message) {
      dispatch(setUserExtraInfoState({ prop: 'defaultTaquillaShop', value: defaultTaquillaShop }));
      dispatch(setShoppingPlace({ ...change.to, storeCode: result.data.message }));
      dispatch(setUserDataProps({ prop: 'oldStoreCode', value: before.storeCode }));
    }
    // If the response got lost, only the account shows where the customer buys.
    await dispatch(apiGetCustomerExtraInfo());
    return isSessionOver() ? { is: 'stale' } : result;
  };
