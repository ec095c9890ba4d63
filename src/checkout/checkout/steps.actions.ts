import { apiGetAddresses } from '@/account/addresses/addresses.actions';
import { type Id, isSameId } from '@/api/parser';
import { type ShippingChoice, postCartPayment, postCartShipping } from '@/api/checkout.endpoints';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import type { MutationResult, Result } from '@/api/result';
import { showError } from '@/api/showError';
import { runInQueue } from '@/api/queue';
import type { AppThunk } from '@/app/store';
import { refetchCart } from '@/catalog/cart/cart.actions';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { type Cart, setCartInfo } from '@/catalog/cart/cart.state';
import { checkCard, getCardData, getCardEntryMode } from '@/checkout/payment/card.rules';
import { refetchReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { setScheduleSelect, setScheduleState } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { getFindElement, getHoursCell } from '@/checkout/scheduleReservation/slots.rules';
import { setShop } from '@/checkout/shipping/shipping.actions';
import { formCheckoutStepOne } from '@/ui/forms/rules/checkout.rules';
import { nationalPhone } from '@/ui/forms/rules/phones';
import { refreshQuote } from './cartShipping.actions';
import { offerStoreChange } from './changeStore.actions';
import { OTHER_STORE, Shipping, Step, getSelectedMethod } from './checkout.rules';
import { setCheckoutState, setCheckoutStep } from './checkout.state';
import { apiPostCartOrder } from './placeOrder.actions';
import { runIfIdle, reportStepValidity, watchCheckoutVisit } from './stepGuards.actions';

/** Sends a step, which is answered with the cart. Without an answer it may have changed all the same. */
const sendStep =
  (step: Mutation<Cart>, showsError: boolean): AppThunk<Promise<MutationResult<Cart>>> =>
  async (dispatch) => {
    const sending = mutate(step, { topic: 'cart', showsError, unverifiable: true });
    const result = await dispatch(runInCartQueue({ is: 'stale' }, sending));
    if (result.is === 'networkError' || result.is === 'serverError') void dispatch(refetchCart());
    return result;
  };

// Shipping

const shipped =
  (choice: ShippingChoice, cart: Cart): AppThunk =>
  (dispatch) => {
    dispatch(setCartInfo(cart));
    // The address book has the new address now: going back and on again adds no second one.
    if (choice.safeAddress) dispatch(setCheckoutState({ prop: 'safeAddress', value: false }));
    if (!choice.scheduleHours) return;
    dispatch(setScheduleSelect(choice.scheduleHours));
    dispatch(setScheduleState({ prop: 'shippingMethod', value: choice.shippingMethod }));
  };

/** Others may have taken the hour meanwhile: it is neither offered nor chosen any more. */
const dropTakenHour = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!(await dispatch(refreshQuote()))) return;
  const { CheckoutReducer: checkout } = getState();
  const { scheduleHours: hours } = checkout;
  const ticked = getSelectedMethod(checkout);
  const { timeslots = [] } = (ticked && checkout[ticked.quote]) || {};
  if (hours && !getFindElement(getHoursCell(timeslots, hours), hours)) {
    dispatch(setCheckoutState({ prop: 'scheduleHours', value: '' }));
  }
};

/** The new address may have been saved though the rest wasn't done: it is not saved again then. */
const noteSavedAddress = (): AppThunk<Promise<Result<unknown>>> => async (dispatch, getState) => {
  const { data: known } = getState().AddressesReducer;
  const result = await dispatch(apiGetAddresses());
  const added = getState().AddressesReducer.data.find(
    ({ address_id }) => !known.some((one) => isSameId(one.address_id, address_id)),
  );
  if (result.is === 'done' && added) dispatch(setCheckoutState({ prop: 'safeAddress', value: false }));
  return result;
};

/** Nothing is sent while nobody can say whether the new address was saved at the last try. */
const isAddressClear = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { AddressesReducer, CheckoutReducer } = getState();
  if (!CheckoutReducer.safeAddress || !AddressesReducer.failure) return true;
  const result = await dispatch(noteSavedAddress());
  showError(result);
  return result.is === 'done';
};

/** Sends how the order shall reach the customer. What is answered counts while they still want it so. */
const postShipping =
  (choice: ShippingChoice, isWanted: () => boolean): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const result = await dispatch(sendStep(postCartShipping(choice), false));
    // Another hour may be held now, whether anybody still waits for it or not.
    if (choice.scheduleHours && result.is !== 'refused') void dispatch(refetchReservation());
    if (!isWanted()) return false;
    if (result.is === 'done' && result.data) {
      dispatch(shipped(choice, result.data));
      return true;
    }
    if (result.is === 'refused' && result.code === OTHER_STORE && result.message) {
      await dispatch(offerStoreChange(result.message));
      return false;
    }
    showError(result);
    if (choice.safeAddress) await dispatch(noteSavedAddress());
    if (result.is === 'refused') void dispatch(dropTakenHour());
    return false;
  };

/** Says how the order shall reach the customer, and has the chosen hour held for them. */
export const apiPostCartShipping = (): AppThunk<Promise<void>> =>
  runIfIdle(async (dispatch, getState) => {
    const isHere = dispatch(watchCheckoutVisit());
    // Autofill writes phones in its own way.
    const phone = await nationalPhone(getState().CheckoutReducer.phone);
    if (!isHere()) return;
    dispatch(setCheckoutState({ prop: 'phone', value: phone }));
    if (!(await dispatch(isAddressClear())) || !isHere()) return;
    const { CheckoutReducer: checkout } = getState();
    if (!dispatch(reportStepValidity(formCheckoutStepOne(checkout)))) return;
    if (await dispatch(postShipping(checkout, isHere))) dispatch(setCheckoutStep(Step.TWO));
  });

/**
 * The same as soon as a shop is chosen: one that belongs to another store changes prices and products. The customer goes
 * on with the form meanwhile, or chooses another shop.
 */
export const chooseShop =
  (shop: Id): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setShop(shop));
    const isHere = dispatch(watchCheckoutVisit());
    const isWanted = () => {
      const { CheckoutReducer: now } = getState();
      return isHere() && now.shippingMethod === Shipping.PICKUP && isSameId(now.shop, shop);
    };
    const tryShop: AppThunk<Promise<void>> = async () => {
      const { CheckoutReducer, UserReducer, UserExtraInfoReducer } = getState();
      if (!isWanted() || isSameId(shop, UserExtraInfoReducer.defaultPickupShop)) return;
      const { comments, namePickupOrder, phone, scheduleHours, shippingMethod } = CheckoutReducer;
      const { postalCode } = UserReducer;
      const choice = { shippingMethod, shop, scheduleHours, comments, namePickupOrder, phone, postalCode };
      await dispatch(postShipping(choice, isWanted));
    };
    await dispatch(runInQueue('shop of the order', tryShop));
  };

// Payment

/** Says how the order is paid. A password proves who pays with a saved card. */
export const apiPostCartPayment =
  (password?: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!dispatch(reportStepValidity(checkCard(getState())))) return;
    const isCardSent = getCardEntryMode(getState()) === 'app';
    const { rewardsCurrentSelection } = getState().CheckoutReducer;
    const payment = { ...getCardData(getState()), rewardsCurrentSelection, password: password ?? '' };
    const isConfirmed = password === undefined ? undefined : true;
    const pay: AppThunk<Promise<void>> = async () => {
      const isHere = dispatch(watchCheckoutVisit());
      const result = await dispatch(sendStep(postCartPayment(payment, isConfirmed), true));
      if (result.is !== 'done' || !result.data || !isHere()) return;
      dispatch(setCartInfo(result.data));
      dispatch(setCheckoutState({ prop: 'password', value: '' }));
      dispatch(setCheckoutState({ prop: 'isCardSent', value: isCardSent }));
      dispatch(setCheckoutStep(Step.THREE));
    };
    await dispatch(runIfIdle(pay));
  };

/** Sends the step at which the customer is. */
export const checkoutChangeStep =
  (password?: string): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    switch (getState().CheckoutReducer.checkoutStep) {
      case Step.THREE:
        return dispatch(apiPostCartOrder());
      case Step.TWO:
        return dispatch(apiPostCartPayment(password));
      default:
        return dispatch(apiPostCartShipping());
    }
  };
