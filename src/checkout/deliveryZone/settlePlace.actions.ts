import { applyAccountPlace, fetchExtraInfo } from '@/account/session/extraInfo.actions';
import { type CustomerExtraInfo, setUserExtraInfoState } from '@/account/session/extraInfo.state';
import { replaceRemovedStore, setShoppingPlace } from '@/account/session/place.actions';
import {
  type ShoppingPlace,
  type PlaceChange,
  isCurrentChange,
  getOwnPostcodeInAccount,
  getPlaceInStore,
  getPlaceInAccount,
  getShoppingPlace,
  hasPlace,
  isInRemovedStore,
} from '@/account/session/place.rules';
import { isInSpecialStore, isLoggedIn, selectOwnPostcode, selectStoreCode } from '@/account/session/session.rules';
import { fetchQuery } from '@/api/fetchQuery';
import { type Result, isFailed } from '@/api/result';
import { isUnauthorized, errorMessageOf } from '@/api/showError';
import { getGlobalConfig } from '@/app/app.endpoints';
import { getProposedStore } from '@/app/configuration/app.actions';
import { openHome } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { fetchPlaceWithZone, saveShoppingPlace } from './saveShoppingPlace.actions';
import {
  setPlaceChange,
  confirmPlaceChange,
  completePlaceChange,
  savePlaceInBackground,
  createEmptyPlaceChange,
} from './storeChange.actions';

type WithAccount = (account: CustomerExtraInfo, pending: PlaceChange) => AppThunk<Promise<Result<unknown>>>;

/**
 * Fetches the account's data without moving to its place, and passes it to `next`, which ends the `pending` change. The
 * result is stale if the customer chooses another place meanwhile.
 */
const withAccount =
  (next: WithAccount): AppThunk<Promise<Result<unknown>>> =>
  async (dispatch, getState) => {
    const change = dispatch(createEmptyPlaceChange('moved'));
    dispatch(setPlaceChange(change));
    const account = await dispatch(fetchExtraInfo('place after a login'));
    if (!isCurrentChange(change, getState())) return { is: 'stale' };
    if (account.is === 'done') return dispatch(next(account.data, change));
    dispatch(setPlaceChange());
    return account;
  };

/** Moves the account to the app's place. After the seasonal sale, the account's own postal code counts, if it has one. */
const keepPlace = () =>
  withAccount((account) => async (dispatch, getState) => {
    const here = getShoppingPlace(getState());
    const own = getState().AppReducer.blackFridayStore ? getOwnPostcodeInAccount(account, getState()) : undefined;
    const to = { ...here, corrivelaRealPostcode: own || here.corrivelaRealPostcode };
    // `getPlaceInAccount` adds the app's way back if the account has none: that one isn't saved yet.
    const { corrivela_real_postcode: corrivelaRealPostcode = '' } = account;
    const from = { ...getPlaceInAccount(account, getState()), corrivelaRealPostcode };
    const change: PlaceChange = { step: 'moved', from, to };
    dispatch(setPlaceChange(change));
    dispatch(setShoppingPlace(to));
    const result = await dispatch(saveShoppingPlace(change));
    if (isFailed(result)) return result;
    if (isCurrentChange(change, getState())) dispatch(completePlaceChange(change));
    return { is: 'stale' };
  });

/**
 * Returns the app's place, or `undefined` if it has none. In a special store, returns the one to which customers go
 * back.
 */
const fetchOrdinaryPlace = (): AppThunk<Promise<ShoppingPlace | undefined>> => async (dispatch, getState) => {
  const here = getShoppingPlace(getState());
  if (!isInSpecialStore(getState())) return here.postalCode ? here : undefined;
  const { corrivelaRealPostcode: postalCode } = here;
  const found = await dispatch(fetchPlaceWithZone({ ...here, storeCodeId: '', postalCode, corrivelaRealPostcode: '' }));
  return found.is === 'done' && found.data.storeCodeId ? found.data : undefined;
};

/**
 * Fetches the place for the customer's own postal code, after the backend has removed their store. If nobody delivers
 * there, the place has no postal code: the app asks for one later.
 */
const fetchPlaceAfterRemoval =
  (ownPostcode: string): AppThunk<Promise<ShoppingPlace>> =>
  async (dispatch, getState) => {
    const store = selectStoreCode(getState());
    const place = getPlaceInStore(ownPostcode, store);
    const found = await dispatch(fetchPlaceWithZone(place));
    if (found.is !== 'done') return place;
    return found.data.storeCodeId ? found.data : getPlaceInStore('', store);
  };

/**
 * Finds out whether the backend has removed the account's store: the next change of the cart would fail there. Only
 * special stores are removed. An account in one has a postal code to go back to.
 */
const checkAccountStore =
  (account: CustomerExtraInfo): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { store_code: storeCode, corrivela_real_postcode: wayBack } = account;
    const isKnown = storeCode === selectStoreCode(getState()) || isInRemovedStore(account, getState());
    if (!storeCode || !wayBack || isKnown) return;
    const config = await dispatch(fetchQuery(getGlobalConfig({ storeCode }), { topic: "account's store" }));
    if (getProposedStore(config)) dispatch(setUserExtraInfoState({ prop: 'removedStore', value: storeCode }));
  };

/**
 * Returns the place that the account must get, because it has none, or because the backend has removed its store.
 * Returns `undefined` if the account's place is usable, or if there is no other.
 */
const fetchMissingPlace =
  (account: CustomerExtraInfo): AppThunk<Promise<ShoppingPlace | undefined>> =>
  async (dispatch, getState) => {
    if (isInRemovedStore(account, getState()))
      return dispatch(fetchPlaceAfterRemoval(account.corrivela_real_postcode ?? selectOwnPostcode(getState())));
    return hasPlace(account) ? undefined : dispatch(fetchOrdinaryPlace());
  };

/** Moves the app to the account's place. An account without a usable one gets the app's. */
const moveToAccountPlace = () =>
  withAccount((account, pending) => async (dispatch, getState) => {
    await dispatch(checkAccountStore(account));
    const from = getPlaceInAccount(account, getState());
    const to = await dispatch(fetchMissingPlace(account));
    if (!isCurrentChange(pending, getState())) return { is: 'stale' };
    if (to) {
      const change: PlaceChange = { step: 'moved', from, to };
      dispatch(setPlaceChange(change));
      dispatch(setShoppingPlace(to));
      await dispatch(savePlaceInBackground(change));
    } else {
      dispatch(setPlaceChange());
      dispatch(applyAccountPlace(from));
    }
    return { is: 'stale' };
  });

/** Asks whether the app's place or the account's counts. Asks again if that fails. */
const askForPlace =
  (question: string, problem = ''): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const message = [problem, question].filter(Boolean).join('\n\n');
    const usesAccount = await dispatch(confirmPlaceChange(dispatch(createEmptyPlaceChange('asked')), message));
    if (usesAccount === undefined) return;
    if (usesAccount) openHome();
    await dispatch(settleOrAsk(usesAccount ? moveToAccountPlace() : keepPlace(), question));
  };

const settleOrAsk =
  (settle: AppThunk<Promise<Result<unknown>>>, question: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const result = await dispatch(settle);
    if (isFailed(result) && !isUnauthorized(result)) await dispatch(askForPlace(question, errorMessageOf(result)));
  };

/**
 * Settles where the customer shops. Call this after each login and registration, before the cart changes: the cart's
 * queue waits. Guests stay in a special store that they have entered. Otherwise the account's place counts, unless the
 * backend has a `question` about it.
 */
export const settlePlace = (question = '') =>
  runInCartQueue(undefined, async (dispatch, getState) => {
    const isSpecial = isInSpecialStore(getState());
    if (isSpecial && !getState().UserReducer.hasOthersPlace) return dispatch(settleOrAsk(keepPlace(), ''));
    if (question && !isSpecial) return dispatch(askForPlace(question));
    // If this fails, the next refetch of the account moves the app.
    await dispatch(moveToAccountPlace());
  });

/** Moves a guest to the store for their own postal code. */
const moveToOwnPostcode = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const change = dispatch(createEmptyPlaceChange('moved'));
  dispatch(setPlaceChange(change));
  const to = await dispatch(fetchPlaceAfterRemoval(change.from.postalCode));
  if (!isCurrentChange(change, getState())) return;
  dispatch(replaceRemovedStore(to));
  dispatch(completePlaceChange(change));
};

/** Finds the store for the customer's own postal code after `leaveRemovedStore`, and saves it in the account. */
export const settleAfterRemoval = () =>
  runInCartQueue(undefined, async (dispatch, getState) => {
    if (isLoggedIn(getState())) await dispatch(moveToAccountPlace());
    else await dispatch(moveToOwnPostcode());
  });
