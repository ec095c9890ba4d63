import { apiGetCustomerExtraInfo } from '@/account/session/extraInfo.actions';
import { holdPlace, moveTo } from '@/account/session/place.actions';
import { type Place, placeOf } from '@/account/session/place.rules';
import { isLoggedIn } from '@/account/session/session.rules';
import type { ExtraInfoChange } from '@/api/account.endpoints';
import { getStoreCode } from '@/api/path';
import { AlertManager } from '@/app/alerts/AlertManager';
import { apiGetGlobalConfig } from '@/app/configuration/app.actions';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { apiGetCart } from '@/catalog/cart/cart.actions';
import { inTurn } from '@/catalog/cart/cart.queue';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { strings } from '@/ui/texts';
import type { DeliveryZone, PickupShop } from '../postalCode/postalCode.state';
import { apiCartModifications } from './cartModifications.actions';
import { type Problem, placeInZone, problemOf, savePlace } from './savePlace.actions';

const placeAtShop = ({ id, store_code }: PickupShop, postalCode: string, known: Place): Place => ({
  ...known,
  shopCodeId: String(id),
  storeCodeId: '',
  storeCode: store_code,
  postalCode,
  matched: false,
  defaultPickupShop: String(id),
});

/**
 * Asks whether to buy for another place. Until the answer the place stays as it is. There is none when the customer has
 * left meanwhile.
 */
export const askPlaceChange =
  (message: string): AppThunk<Promise<boolean | undefined>> =>
  (_, getState) => {
    const { cpChangeWarningTitle: title, navigationConfig: texts } = getState().AppReducer;
    const release = holdPlace();
    return new Promise((resolve) => {
      const answer = (moves: boolean) => () => resolve(release() ? moves : undefined);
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
  (oldStoreCode: string): AppThunk =>
  (dispatch, getState) => {
    if (getStoreCode(getState().UserReducer.storeCode) === getStoreCode(oldStoreCode)) return;
    if (!oldStoreCode || !isLoggedIn(getState())) return void dispatch(apiGetGlobalConfig());
    void dispatch(apiCartModifications(true));
    void dispatch(apiGetMyScheduleReservation());
  };

/** Goes back to a place, in the account as well: a change that got no answer may have been saved after all. */
const goBackTo =
  (place: Place): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { corrivelaRealPostcode: real } = place;
    const isOtherMode = real !== placeOf(getState()).corrivelaRealPostcode;
    dispatch(moveTo(place));
    void dispatch(apiGetGlobalConfig());
    if (!isLoggedIn(getState())) return;
    void dispatch(apiGetCart(getState().UserReducer));
    const problem = await dispatch(savePlace(isOtherMode ? { corrivelaRealPostcode: real || '-' } : {}));
    if (problem) void dispatch(apiGetCustomerExtraInfo(getState().UserReducer));
  };

let changes = 0;
/** Where the customer bought before the first of the changes that aren't settled. */
let origin: Place | undefined;

/** Keeps the new place in the account. When that fails, the customer tries again or goes back. */
const keepPlace =
  (change: number, preferences?: ExtraInfoChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const problem = isLoggedIn(getState()) ? await dispatch(savePlace(preferences)) : undefined;
    const triesAgain = problem ? await dispatch(askPlaceChange(problem)) : undefined;
    // A later change settles the earlier ones.
    if (change !== changes || !origin) return;
    if (triesAgain) return dispatch(keepPlace(change, preferences));
    const before = origin;
    origin = undefined;
    await dispatch(triesAgain === false ? goBackTo(before) : followStore(before.storeCode));
  };

/** Buys for another place from now on. */
export const changePlace =
  (place: Place, preferences?: ExtraInfoChange): AppThunk =>
  (dispatch, getState) => {
    origin ??= placeOf(getState());
    changes += 1;
    dispatch(moveTo(place));
    const kept = dispatch(keepPlace(changes, preferences));
    // What the customer puts into the cart from now on is for the new place.
    if (isLoggedIn(getState())) void dispatch(inTurn(() => kept.then(() => true)));
  };

/** The same; a customer who leaves a store for it is asked first. */
const buyFor =
  (place: Place, onEnd: () => void, preferences?: ExtraInfoChange): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { storeCode, postalCode } = getState().UserReducer;
    // The backend may have given a newcomer a store: nobody chose it, and no cart depends on it.
    const isNewcomer = !postalCode && !isLoggedIn(getState());
    if (storeCode && storeCode !== place.storeCode && !isNewcomer) {
      const { cpChangeWarningMessage: message } = getState().AppReducer;
      if (!(await dispatch(askPlaceChange(message || strings('deliveryZone.alert.body'))))) return;
    }
    // Only the restricted delivery mode, which ends here, has another postal code than the customer.
    const left = place.corrivelaRealPostcode ? { corrivelaRealPostcode: '-' } : undefined;
    dispatch(changePlace({ ...place, corrivelaRealPostcode: '' }, { ...preferences, ...left }));
    onEnd();
  };

export const buyInZone =
  (zone: DeliveryZone, postalCode: string, onEnd: () => void): AppThunk<Promise<void>> =>
  (dispatch, getState) =>
    dispatch(buyFor(placeInZone(zone, postalCode, placeOf(getState())), onEnd));

export const buyAtShop =
  (shop: PickupShop, postalCode: string, onEnd: () => void): AppThunk<Promise<void>> =>
  (dispatch, getState) =>
    dispatch(
      buyFor(placeAtShop(shop, postalCode, placeOf(getState())), onEnd, { idIslandSelect: String(shop.island_id) }),
    );

const takeAccountPlace = (): AppThunk<Promise<Problem>> => async (dispatch, getState) => {
  let problem: Problem;
  RouteManager.route(RouteManager.drawer, { type: 'reset' });
  await dispatch(apiGetCustomerExtraInfo(getState().UserReducer, (why) => (problem = problemOf(why))));
  return problem;
};

/** The account of a customer who has logged in buys for another place than the app: the customer says which counts. */
export const settlePlace =
  (question: string, problem?: Problem): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isAccounts = await dispatch(askPlaceChange(problem ? `${problem}\n\n${question}` : question));
    if (isAccounts === undefined) return;
    const next = await dispatch(isAccounts ? takeAccountPlace() : savePlace());
    if (next) await dispatch(settlePlace(question, next));
  };
