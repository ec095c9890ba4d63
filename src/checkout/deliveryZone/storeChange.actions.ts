import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import type { ExtraInfoChange } from '@/account/session/extraInfo.rules';
import { setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { setShoppingPlace } from '@/account/session/place.actions';
import {
  type ShoppingPlace,
  type PlaceChange,
  isCurrentChange,
  leavesStore,
  placeAtShop,
  placeInZone,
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
import { strings } from '@/ui/texts';
import type { DeliveryZone, PickupShop } from '../postalCode/postalCode.state';
import { apiCartModifications } from './cartModifications.actions';
import { saveDestination, savePlace } from './savePlace.actions';

const setChange = (value?: PlaceChange) => setUserExtraInfoState({ prop: 'placeChange', value });

/** Asks the customer about a change. There is no answer once it isn't open any more. */
const decide =
  (change: PlaceChange, message: string): AppThunk<Promise<boolean | undefined>> =>
  (dispatch, getState) => {
    const { cpChangeWarningTitle: title, navigationConfig: texts } = getState().AppReducer;
    dispatch(setChange(change));
    return new Promise((resolve) => {
      const answer = (accepts: boolean) => () => resolve(isCurrentChange(change, getState()) ? accepts : undefined);
      AlertManager.singleAlertTwoButtons(
        title || strings('deliveryZone.alert.title'),
        message,
        texts?.button_text_cancel || strings('deliveryZone.alert.cancel'),
        texts?.button_text_accept || strings('deliveryZone.alert.accept'),
        answer(false),
        answer(true),
      );
    });
  };

/** Brings what depends on the store up to date: the configuration, and what became of the customer's cart and hour. */
const followStore =
  (before: ShoppingPlace): AppThunk =>
  (dispatch, getState) => {
    if (getStoreCode(getState().UserReducer.storeCode) === getStoreCode(before.storeCode)) return;
    if (!before.storeCode || !isLoggedIn(getState())) return void dispatch(apiGetGlobalConfig());
    // Quick moves are followed by one check: it compares the cart with the store before the first of them.
    dispatch(setUserDataProps({ prop: 'oldStoreCode', value: before.storeCode }));
    void dispatch(apiCartModifications(true));
    void dispatch(apiGetMyScheduleReservation());
  };

/** The account is right again. */
const settle = (): AppThunk => (dispatch, getState) => {
  dispatch(setChange());
  if (isLoggedIn(getState())) void dispatch(apiGetCustomerExtraInfo());
};

/** Goes back to where the customer bought, in the account as well: a change that got no answer may have been saved. */
const goBack =
  ({ from }: PlaceChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { corrivelaRealPostcode: real } = from;
    const isOtherMode = real !== getShoppingPlace(getState()).corrivelaRealPostcode;
    const preferences = isOtherMode ? { corrivelaRealPostcode: real || '-' } : {};
    const back: PlaceChange = { step: 'moved', from, to: from, preferences };
    dispatch(setChange(back));
    dispatch(setShoppingPlace(from));
    void dispatch(apiGetGlobalConfig());
    void dispatch(apiGetCart());
    await dispatch(savePlace(back));
    if (isCurrentChange(back, getState())) dispatch(settle());
  };

/** Keeps the new place in the account. When that fails, the customer tries again or goes back. */
const keepPlace =
  (given: PlaceChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const change: PlaceChange = { ...given, step: 'moved' };
    dispatch(setChange(change));
    const result = isLoggedIn(getState()) ? await dispatch(savePlace(change)) : undefined;
    // The session may have ended: its end empties all.
    if (!isCurrentChange(change, getState()) || (result && isUnauthorized(result))) return;
    if (!result || !isFailed(result)) {
      dispatch(settle());
      return dispatch(followStore(change.from));
    }
    const triesAgain = await dispatch(decide({ ...change }, errorMessageOf(result)));
    if (triesAgain !== undefined) await dispatch(triesAgain ? keepPlace(change) : goBack(change));
  };

/** Where the app and the account agreed last. */
const settledPlace = (): AppThunk<ShoppingPlace> => (_, getState) =>
  getState().UserExtraInfoReducer.placeChange?.from ?? getShoppingPlace(getState());

/** Buys for another place. `preferences` change in the account with it. */
export const changePlace =
  (to: ShoppingPlace, preferences: ExtraInfoChange = {}): AppThunk =>
  (dispatch, getState) => {
    const from = dispatch(settledPlace());
    dispatch(setShoppingPlace(to));
    const kept = dispatch(keepPlace({ step: 'moved', from, to, preferences }));
    // What the customer puts into the cart from now on is for the new place.
    if (isLoggedIn(getState())) void dispatch(runInCartQueue(undefined, () => kept));
  };

/** The same; a customer who leaves a store for it is asked first. */
const buyFor =
  (to: ShoppingPlace, onEnd: () => void, given?: ExtraInfoChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (leavesStore(getState(), to)) {
      const { placeChange: before } = getState().UserExtraInfoReducer;
      const { cpChangeWarningMessage: message } = getState().AppReducer;
      const question: PlaceChange = { step: 'asked', from: dispatch(settledPlace()), to, preferences: {} };
      const accepts = await dispatch(decide(question, message || strings('deliveryZone.alert.body')));
      if (accepts === false) {
        dispatch(setChange());
        // Who stays may be at a place that the account doesn't know yet.
        if (before?.step === 'moved') await dispatch(keepPlace(before));
      }
      if (!accepts) return;
    }
    // Only the restricted delivery mode, which ends here, has another postal code than the customer.
    const left = to.corrivelaRealPostcode ? { corrivelaRealPostcode: '-' } : undefined;
    dispatch(changePlace({ ...to, corrivelaRealPostcode: '' }, { ...given, ...left }));
    onEnd();
  };

export const buyInZone =
  (zone: DeliveryZone, postalCode: string, onEnd: () => void): AppThunk<Promise<void>> =>
  (dispatch, getState) =>
    dispatch(buyFor(placeInZone(zone, postalCode, getShoppingPlace(getState())), onEnd));

export const buyAtShop =
  (shop: PickupShop, postalCode: string, onEnd: () => void): AppThunk<Promise<void>> =>
  (dispatch, getState) =>
    dispatch(
      buyFor(placeAtShop(shop, postalCode, getShoppingPlace(getState())), onEnd, {
        idIslandSelect: String(shop.island_id),
      }),
    );

/** Drops the place that the app holds for that of the account. */
const takeAccountPlace = (): AppThunk<Promise<Result<unknown>>> => (dispatch) => {
  dispatch(setChange());
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
  return dispatch(apiGetCustomerExtraInfo());
};

/** A question about the place at which the customer is: nothing moves with it. */
const aboutHere = (): AppThunk<PlaceChange> => (_, getState) => {
  const here = getShoppingPlace(getState());
  return { step: 'asked', from: here, to: here, preferences: {} };
};

/** The account of a customer who has logged in buys for another place than the app: the customer says which counts. */
export const resolvePlaceConflict =
  (question: string, problem = ''): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const change = dispatch(aboutHere());
    const isAccounts = await dispatch(decide(change, problem + question));
    if (isAccounts === undefined) return;
    const result = await dispatch(isAccounts ? takeAccountPlace() : savePlace(change));
    if (isFailed(result) && !isUnauthorized(result))
      await dispatch(resolvePlaceConflict(question, `${errorMessageOf(result)}\n\n`));
    else if (result.is === 'done' && isCurrentChange(change, getState())) dispatch(settle());
  };

// In the checkout

/** Asks whether to buy from the store that an order has to come from. */
export const askStoreChange =
  (message: string): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch) => {
    const accepts = await dispatch(decide(dispatch(aboutHere()), message));
    if (accepts === false) dispatch(setChange());
    return accepts;
  };

/** Where an order goes to. */
export type Destination = Pick<ShoppingPlace, 'defaultPickupShop' | 'postalCode'> & { defaultTaquillaShop: Id };

/** Buys for where an order goes to. The backend says which store that is. */
export const moveWithOrder =
  ({ defaultTaquillaShop, ...destination }: Destination): AppThunk<Promise<MutationResult<unknown>>> =>
  async (dispatch, getState) => {
    const { UserReducer: before } = getState();
    const isSessionOver = watchSession(getState);
    const from = getShoppingPlace(getState());
    const change: PlaceChange = { step: 'moved', from, to: { ...from, ...destination }, preferences: {} };
    dispatch(setChange(change));
    const result = await dispatch(saveDestination(change.to, defaultTaquillaShop));
    if (!isCurrentChange(change, getState())) return { is: 'stale' };
    dispatch(setChange());
    if (result.is === 'done' && result.data?.message) {
      dispatch(setUserExtraInfoState({ prop: 'defaultTaquillaShop', value: defaultTaquillaShop }));
      dispatch(setShoppingPlace({ ...change.to, storeCode: result.data.message }));
      dispatch(setUserDataProps({ prop: 'oldStoreCode', value: before.storeCode }));
    }
    // Without an answer, the account alone knows where it buys.
    await dispatch(apiGetCustomerExtraInfo());
    return isSessionOver() ? { is: 'stale' } : result;
  };
