import type { Action } from '@reduxjs/toolkit';
import { type ShippingChoice, postCartOrder, postCartPayment, postCartShipping } from '@/api/checkout.endpoints';
import { callApi, showFailure, showLost } from '@/api/callApi';
import { type Failure, answerOf, isSessionExpired } from '@/api/onResponse';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { inTurn } from '@/catalog/cart/cart.queue';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { type Cart, setCartInfo } from '@/catalog/cart/cart.state';
import { checkCard, getCardData, getCardTaker } from '@/checkout/payment/card.rules';
import { apiGetMyScheduleReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { setScheduleSelect, setScheduleState } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { getFindElement, getHoursCell } from '@/checkout/scheduleReservation/slots.rules';
import { setShop } from '@/checkout/shipping/shipping.actions';
import { getShownPrice, isStillPrice } from '@/checkout/summary/price.actions';
import type { FormError } from '@/ui/forms/formError';
import { formCheckoutStepOne } from '@/ui/forms/rules/checkout.rules';
import { nationalPhone } from '@/ui/forms/rules/phones';
import { strings } from '@/ui/texts';
import { Shipping, Step, getTicked } from './checkout.rules';
import { type OrderAnswer, postCartOrderSuccess, setCheckoutState, setCheckoutStep } from './checkout.state';
import { refreshQuote } from './cartShipping.actions';
import { offerStoreChange } from './changeStore.actions';
import { endOrder, findOrder, retryOrder } from './order.actions';

/** Tells what is wrong with a step: a missing choice in a dialog, wrong fields where they stand. */
const passes =
  (wrong: string | FormError[]): AppThunk<boolean> =>
  (dispatch) => {
    dispatch(setCheckoutState({ prop: 'error', value: typeof wrong === 'string' ? null : wrong }));
    if (wrong && typeof wrong === 'string') AlertManager.singleAlert(wrong);
    return wrong === '';
  };

const setLoading = (value: boolean): Action => setCheckoutState({ prop: 'isLoading', value });

/** Does one thing of the checkout at a time, however often the customer taps. */
const alone =
  (step: AppThunk<Promise<unknown>>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { isLoading, visit } = getState().CheckoutReducer;
    if (isLoading) return;
    dispatch(setLoading(true));
    try {
      await dispatch(step);
    } finally {
      if (getState().CheckoutReducer.visit === visit) dispatch(setLoading(false));
    }
  };

/** Whether the checkout that asks is still the customer's. */
const stillHere = (): AppThunk<() => boolean> => (_, getState) => {
  const { visit } = getState().CheckoutReducer;
  return () => getState().CheckoutReducer.visit === visit;
};

// Shipping

const shipped =
  (choice: ShippingChoice, cart: Cart): AppThunk =>
  (dispatch) => {
    dispatch(setCartInfo(cart));
    // The address book has the new address now: going back and on again adds no second one.
    if (choice.safeAddress) dispatch(setCheckoutState({ prop: 'safeAddress', value: false }));
    if (!choice.scheduleHours) return;
    void dispatch(apiGetMyScheduleReservation());
    dispatch(setScheduleSelect(choice.scheduleHours));
    dispatch(setScheduleState({ prop: 'shippingMethod', value: choice.shippingMethod }));
  };

/** Others may have taken the hour meanwhile: it is neither offered nor chosen any more. */
const dropTakenHour = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!(await dispatch(refreshQuote()))) return;
  const { CheckoutReducer: checkout } = getState();
  const { scheduleHours: hours } = checkout;
  const ticked = getTicked(checkout);
  const { timeslots = [] } = (ticked && checkout[ticked.quote]) || {};
  if (hours && !getFindElement(getHoursCell(timeslots, hours), hours)) {
    dispatch(setCheckoutState({ prop: 'scheduleHours', value: '' }));
  }
};

/** Sends how the order shall reach the customer. What is answered counts while they still want it so. */
const postShipping =
  (choice: ShippingChoice, isWanted: () => boolean): AppThunk<Promise<boolean>> =>
  (dispatch) =>
    dispatch(
      inTurn(
        callApi((onError, onSuccess) => postCartShipping(choice, onError, onSuccess), {
          onSuccess: (cart) => (isWanted() ? dispatch(shipped(choice, cart)) : undefined),
          onError: (failure) => {
            const { code, message } = answerOf(failure).outcome;
            if (!isWanted()) return;
            if (String(code) === '-4' && message) return void dispatch(offerStoreChange(message));
            showFailure(failure);
            void dispatch(dropTakenHour());
          },
          onLost: () => (isWanted() ? showLost() : undefined),
        }),
      ),
    );

/** Says how the order shall reach the customer, and has the chosen hour held for them. */
export const apiPostCartShipping = (): AppThunk<Promise<void>> =>
  alone(async (dispatch, getState) => {
    const isHere = dispatch(stillHere());
    // Autofill writes phones in its own way.
    const phone = await nationalPhone(getState().CheckoutReducer.phone);
    if (!isHere()) return;
    dispatch(setCheckoutState({ prop: 'phone', value: phone }));
    const { CheckoutReducer: checkout } = getState();
    if (!dispatch(passes(formCheckoutStepOne(checkout)))) return;
    if ((await dispatch(postShipping(checkout, isHere))) && isHere()) dispatch(setCheckoutStep(Step.TWO));
  });

let shopChoices = 0;

/**
 * The same as soon as a shop is chosen: one that belongs to another store changes prices and products. The customer goes
 * on with the form meanwhile, or chooses another shop.
 */
export const chooseShop =
  (shop: string | number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { CheckoutReducer, UserReducer, UserExtraInfoReducer } = getState();
    const { comments, namePickupOrder, phone } = CheckoutReducer;
    const { postalCode } = UserReducer;
    const choice = ++shopChoices;
    dispatch(setShop(shop));
    if (String(shop) === UserExtraInfoReducer.defaultPickupShop) return;
    const { scheduleHours } = getState().CheckoutReducer;
    const shippingMethod = Shipping.PICKUP;
    const isHere = dispatch(stillHere());
    const isWanted = () => {
      const { CheckoutReducer: now } = getState();
      const isChosen = now.shippingMethod === shippingMethod && String(now.shop) === String(shop);
      return isHere() && choice === shopChoices && isChosen;
    };
    await dispatch(
      postShipping({ shippingMethod, shop, scheduleHours, comments, namePickupOrder, phone, postalCode }, isWanted),
    );
  };

// Payment

/** Says how the order is paid. A password proves who pays with a saved card. */
export const apiPostCartPayment =
  (password?: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!dispatch(passes(checkCard(getState())))) return;
    const isCardSent = getCardTaker(getState()) === 'app';
    const { rewardsCurrentSelection } = getState().CheckoutReducer;
    const payment = { ...getCardData(getState()), rewardsCurrentSelection, password: password ?? '' };
    const isConfirmed = password === undefined ? undefined : true;
    await dispatch(
      alone(async (dispatch) => {
        const isHere = dispatch(stillHere());
        await dispatch(
          inTurn(
            callApi((onError, onSuccess) => postCartPayment(payment, isConfirmed, onError, onSuccess), {
              onSuccess: (cart) => {
                if (!isHere()) return;
                dispatch(setCartInfo(cart));
                dispatch(setCheckoutState({ prop: 'password', value: '' }));
                dispatch(setCheckoutState({ prop: 'isCardSent', value: isCardSent }));
                dispatch(setCheckoutStep(Step.THREE));
              },
              onLost: showLost,
            }),
          ),
        );
      }),
    );
  };

// Order

const tellUnknown = () => AlertManager.singleAlert(strings('checkout.orderUnknown'));

/** The order as it was answered: made, or to be paid on the bank's page first. */
const ordered =
  (answer: OrderAnswer): AppThunk =>
  (dispatch) => {
    const { payment_redirect: isRedirected, payment_redirect_url: address, order_id, order_increment_id } = answer;
    dispatch(postCartOrderSuccess(answer));
    if (isRedirected && address) {
      dispatch(setCheckoutStep(Step.TWO));
      dispatch(setCheckoutState({ prop: 'paymentRedirect', value: true }));
      dispatch(setCheckoutState({ prop: 'paymentRedirectUrl', value: address }));
    } else if (!isRedirected && (order_id || order_increment_id)) void dispatch(endOrder(order_increment_id));
    else tellUnknown();
  };

/** Forgets the order before this one: its number would be taken for that of the next. */
const beginOrder = (): AppThunk => (dispatch, getState) => {
  dispatch(postCartOrderSuccess({}));
  dispatch(setCheckoutState({ prop: 'orderTotal', value: getCartTotal(getState().CartReducer.cart) }));
  dispatch(setCheckoutState({ prop: 'isOrderOpen', value: true }));
};

const postOrder: AppThunk<Promise<void>> = async (dispatch, getState) => {
  const isHere = dispatch(stillHere());
  let refusal: Failure;
  let isRefused = false;
  dispatch(beginOrder());
  await dispatch(
    inTurn(
      callApi((onError, onSuccess) => postCartOrder(getCardData(getState()), onError, onSuccess), {
        onSuccess: (answer) => (isHere() ? dispatch(ordered(answer)) : undefined),
        onError: (failure) => {
          refusal = failure;
        },
        onLost: tellUnknown,
        onFailed: (why) => {
          isRefused = why === 'refused' && isHere() && !isSessionExpired();
        },
      }),
    ),
  );
  // A refusal may be about a second order: where the line breaks, phones and browsers send a request again by themselves,
  // and it finds an empty cart. A backend in trouble may have made the order all the same.
  if (!isRefused || (await dispatch(findOrder())) === 'made') return;
  showFailure(refusal);
  // The hour may be held no longer: the summary then leads to another one.
  void dispatch(apiGetMyScheduleReservation());
};

/**
 * Orders what the summary shows. A discount may have made the purchase small enough to be paid in the app after all: the
 * customer chooses a card first. Nothing is ordered twice: after an order without an answer, the cart tells whether it
 * was made. And nothing at a price that the customer hasn't read.
 */
export const apiPostCartOrder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const wrong = checkCard(getState());
  const isCardMissing = getCardTaker(getState()) === 'app' && !getState().CheckoutReducer.isCardSent;
  if (!dispatch(passes(wrong || (isCardMissing ? strings('checkout.error.selectCard') : '')))) {
    dispatch(setCheckoutStep(Step.TWO));
    return;
  }
  await dispatch(
    alone(async (dispatch) => {
      const shown = getShownPrice(getState());
      const before = getState().CheckoutReducer.isOrderOpen ? await dispatch(findOrder()) : 'notMade';
      if (before === 'unknown') showLost();
      else if (before === 'notMade' && (await dispatch(isStillPrice(shown)))) await dispatch(postOrder);
    }),
  );
};

/** Goes back from the bank's page to the summary. Who had paid there already sees that the order was made. */
export const leaveBankPage = (): AppThunk<Promise<void>> => (dispatch) => {
  dispatch(retryOrder());
  return dispatch(alone(findOrder()));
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
