import { isSameId } from '@/api/parser';
import { mutate } from '@/api/mutate';
import { fetchAndStore } from '@/api/fetchAndStore';
import { type Result, hasNoResponse, isFailed } from '@/api/result';
import { isRefusal, showError } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import { AnalyticsManager } from '@/app/analytics';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import {
  type FastPassState,
  FastPassTypes,
  getFastPassTimeslotsSuccess,
  postFastPassBookSuccess,
  setFastPassState,
} from '@/instore/fastPass/fastPass.state';
import { formFastPass } from '@/ui/forms/rules/instore.rules';
import { strings } from '@/ui/texts';
import { delFastPassBook, getFastPassTimeslots, postFastPassBook } from '../instore.endpoints';
import type { Shop } from '../shops/shop.state';
import { searchMyShop } from '../shops/shops.rules';
import { apiGetFastPassBook, clearBooking, fastPassTopic } from './fastPass.actions';

/** Fetches the time slots for entering a shop. */
export const apiGetFastPassTimeslots =
  (shop: Shop): AppThunk<Promise<Result<unknown>>> =>
  (dispatch, getState) => {
    const query = getFastPassTimeslots({ ...getState().UserReducer, shop });
    return dispatch(fetchAndStore(query, { succeeded: getFastPassTimeslotsSuccess, hidesMessage: true }));
  };

/** Fetches the booking and returns the result of `isExpected`, or `undefined` after a network or server error. */
const checkBooking =
  (isExpected: (booking: FastPassState) => boolean): AppThunk<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const result = await dispatch(apiGetFastPassBook(true));
    return hasNoResponse(result) ? undefined : isExpected(getState().FastPassReducer);
  };

type BookingChoice = Pick<FastPassState, 'schedulePeople' | 'scheduleHours'>;

/**
 * Replaces the booking form with the QR code of the new booking. If the customer has left the form, the banner shows
 * the booking instead.
 */
const showCreatedBooking =
  ({ schedulePeople, scheduleHours }: BookingChoice): AppThunk =>
  (_dispatch, getState) => {
    const { ShopHomeReducer, ShopReducer } = getState();
    const shop = searchMyShop(ShopReducer.data, scheduleHours?.parent_store) ?? ShopHomeReducer.shop;
    const time = `${scheduleHours?.start_time} ${scheduleHours?.end_time}`;
    AnalyticsManager.logEventViewFastPass(shop?.name, time, schedulePeople);
    if (RouteManager.currentScene() !== RouteManager.fastPassReservation) return;
    RouteManager.route(RouteManager.fastPassQR, { type: 'replace' });
  };

/** Returns true if the fetched booking has the chosen time slot and number of people. */
const matchesChoice =
  ({ schedulePeople, scheduleHours }: BookingChoice) =>
  ({ isActive, people, timeslotId }: FastPassState) =>
    isActive && people === schedulePeople && isSameId(timeslotId, scheduleHours?.id);

/** Books the chosen time slot, then shows the booking. Returns true if that worked. */
export const apiPostFastPassBook = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { FastPassReducer: choice, UserReducer, AppReducer } = getState();
  const error = formFastPass(choice)?.[0];
  if (error) {
    AlertManager.singleAlert(error.value);
    return false;
  }
  const result = await dispatch(
    mutate(postFastPassBook({ ...UserReducer, ...choice }), {
      topic: fastPassTopic,
      busy: (value) => setFastPassState({ prop: 'isLoadingPostFastPassBook', value }),
      showsError: false,
      wasApplied: () => checkBooking(matchesChoice(choice)),
    }),
  );
  if (isFailed(result)) dispatch({ type: FastPassTypes.POST_FAST_PASS_BOOK_FAILED });
  if (isRefusal(result)) {
    AlertManager.singleAlert(AppReducer.fastPass?.cant_book_message || strings('error.server400'));
  } else showError(result);
  if (result.is !== 'done') return false;
  if (result.data) dispatch(postFastPassBookSuccess(result.data));
  dispatch(showCreatedBooking(choice));
  return true;
};

/** Cancels the booking, and closes its screen. */
export const apiDetFastPassBook = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const result = await dispatch(
    mutate(delFastPassBook(getState().UserReducer), {
      topic: fastPassTopic,
      busy: (value) => setFastPassState({ prop: 'isLoadingDelFastPassBook', value }),
      wasApplied: () => checkBooking(({ isActive }) => !isActive),
    }),
  );
  if (isFailed(result)) dispatch({ type: FastPassTypes.DEL_FAST_PASS_BOOK_FAILED });
  if (result.is !== 'done') return;
  dispatch(clearBooking());
  AlertManager.singleAlert(result.data?.message ?? strings('orders.statusCanceled'));
};
