import { apiGetAddresses } from '@/account/addresses/addresses.actions';
import { updateRememberedPassword } from '@/account/login/loginRemember.actions';
import { type Id, isSameId } from '@/api/parser';
import type { Mutation } from '@/api/endpoint';
import { mutate } from '@/api/mutate';
import { type MutationResult, type Result, isFailed } from '@/api/result';
import { isRefusal, showError } from '@/api/showError';
import { runInQueue } from '@/api/queue';
import type { AppThunk } from '@/app/store';
import { leaveEmptyCheckout, refetchCart } from '@/catalog/cart/cart.actions';
import { runInCartQueue } from '@/catalog/cart/cart.queue';
import { type Cart, setCartInfo } from '@/catalog/cart/cart.state';
import { type ShippingChoice, postCartPayment, postCartShipping } from '@/checkout/checkout.endpoints';
import { validateCard, getCardData, getCardEntryMode } from '@/checkout/payment/card.rules';
import { explainRefusedPayment } from '@/checkout/paymentData/refusedPayment.actions';
import { refetchReservation } from '@/checkout/scheduleReservation/scheduleReservation.actions';
import { setScheduleSelect, setScheduleState } from '@/checkout/scheduleReservation/scheduleReservation.state';
import { explainRefusedShipping } from '@/checkout/shipping/refusedShipping.actions';
import { setPickupShop } from '@/checkout/shipping/shipping.actions';
import { formCheckoutStepOne } from '@/ui/forms/rules/checkout.rules';
import { toBackendPhone } from '@/ui/forms/rules/phones';
import { isValidPostalCode } from '@/ui/forms/validators';
import { offerStoreChange } from './changeStore.actions';
import { NEEDS_OTHER_STORE, Shipping, Step } from './checkout.rules';
import { agreeToCart, setCheckoutState, setCheckoutStep } from './checkout.state';
import { apiPostCartOrder } from './placeOrder.actions';
import { runIfIdle, reportStepValidity, watchCheckoutVisit } from './stepGuards.actions';

/**
 * Sends the shipping or payment step. Refetches the cart after a failure: the backend may have applied the step, or
 * refused it because another device has changed or ordered the cart. Customers can usually repeat a step, so they don't
 * have to wait long for a request that hangs.
 */
const sendStep =
  (step: Mutation<Cart>, isRepeatable = true): AppThunk<Promise<MutationResult<Cart>>> =>
  async (dispatch) => {
    const sending = mutate(step, { topic: 'cart', showsError: false, unverifiable: true, isRepeatable });
    const result = await dispatch(runInCartQueue({ is: 'stale' }, sending));
    if (isFailed(result)) void dispatch(refetchCart());
    return result;
  };

/**
 * Stores the cart from the response to a step. The summary then shows its total. Leaves the checkout if another device
 * has emptied the cart.
 */
const storeCart =
  (cart: Cart): AppThunk =>
  (dispatch) => {
    dispatch(setCartInfo(cart));
    dispatch(agreeToCart(cart));
    dispatch(leaveEmptyCheckout());
  };

// Shipping

const applyAcceptedShipping =
  (choice: ShippingChoice, cart: Cart): AppThunk =>
  (dispatch) => {
    dispatch(storeCart(cart));
    // The address is saved now. Sending this step again must not add it twice.
    if (choice.safeAddress) dispatch(setCheckoutState({ prop: 'safeAddress', value: false }));
    if (!choice.scheduleHours) return;
    dispatch(setScheduleSelect(choice.scheduleHours));
    dispatch(setScheduleState({ prop: 'shippingMethod', value: choice.shippingMethod }));
  };

/**
 * Refetches the addresses after a failed step. If the backend has saved the new one nevertheless, prevents saving it
 * twice.
 */
const preventDuplicateAddress = (): AppThunk<Promise<Result<unknown>>> => async (dispatch, getState) => {
  const { data: before } = getState().AddressesReducer;
  const result = await dispatch(apiGetAddresses());
  const added = getState().AddressesReducer.data.find(
    ({ address_id }) => !before.some((known) => isSameId(known.address_id, address_id)),
  );
  if (result.is === 'done' && added) dispatch(setCheckoutState({ prop: 'safeAddress', value: false }));
  return result;
};

/**
 * Returns false if it is still unclear whether the last attempt saved the new address. Sending it again could add it
 * twice.
 */
const resolveUnclearAddress = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const { AddressesReducer, CheckoutReducer } = getState();
  if (!CheckoutReducer.safeAddress || !AddressesReducer.failure) return true;
  const result = await dispatch(preventDuplicateAddress());
  showError(result);
  return result.is === 'done';
};

/**
 * Sends the delivery method and returns whether the step is complete. Ignores the response once `isWanted` returns
 * false.
 */
const postShipping =
  (choice: ShippingChoice, isWanted: () => boolean): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    // Repeating the step could save a new address twice.
    const result = await dispatch(sendStep(postCartShipping(choice), !choice.safeAddress));
    if (result.is === 'networkError') dispatch(setCheckoutState({ prop: 'isShippingUnsure', value: true }));
    // The backend may have reserved another time slot, even if the response is stale.
    if (choice.scheduleHours && result.is !== 'refused') void dispatch(refetchReservation());
    if (!isWanted()) return false;
    if (result.is === 'done' && result.data) {
      dispatch(applyAcceptedShipping(choice, result.data));
      return true;
    }
    if (result.is === 'refused' && result.code === NEEDS_OTHER_STORE && result.message) {
      await dispatch(offerStoreChange(result.message));
      return false;
    }
    if (choice.safeAddress) await dispatch(preventDuplicateAddress());
    // Another device may have removed the selected address, for example.
    if (!isRefusal(result) || !(await dispatch(explainRefusedShipping()))) showError(result);
    return false;
  };

/**
 * Sends the shipping step again, then places the order. Needed if an earlier shipping step got no response: the backend
 * may have received that one last, with another address or shop.
 */
const resendShippingAndOrder = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const resend: AppThunk<Promise<void>> = async () => {
    const result = await dispatch(sendStep(postCartShipping(getState().CheckoutReducer)));
    if (result.is === 'done') dispatch(setCheckoutState({ prop: 'isShippingUnsure', value: false }));
    showError(result);
  };
  await dispatch(runIfIdle(resend));
  if (!getState().CheckoutReducer.isShippingUnsure) await dispatch(apiPostCartOrder());
};

const addressTexts = ['name', 'surname', 'address', 'number', 'floor', 'door', 'postalCode', 'city'] as const;

/** Removes the spaces around the texts of a new address, because its validation ignores them. */
const trimNewAddress = (): AppThunk => (dispatch, getState) => {
  for (const prop of addressTexts) dispatch(setCheckoutState({ prop, value: getState().CheckoutReducer[prop].trim() }));
};

/** Sends the shipping step, which also reserves the selected time slot. */
export const apiPostCartShipping = (): AppThunk<Promise<void>> =>
  runIfIdle(async (dispatch, getState) => {
    const isSameVisit = dispatch(watchCheckoutVisit());
    // Autofill may add spaces or a country code.
    const phone = await toBackendPhone(getState().CheckoutReducer.phone);
    if (!isSameVisit()) return;
    dispatch(setCheckoutState({ prop: 'phone', value: phone }));
    dispatch(trimNewAddress());
    if (!(await dispatch(resolveUnclearAddress())) || !isSameVisit()) return;
    const { CheckoutReducer: checkout } = getState();
    if (!dispatch(reportStepValidity(formCheckoutStepOne(checkout)))) return;
    if (await dispatch(postShipping(checkout, isSameVisit))) dispatch(setCheckoutStep(Step.TWO));
  });

/**
 * Selects a shop, and sends it at once unless it is the customer's usual one: a shop of another store changes prices
 * and products. Meanwhile the form stays usable, and the customer can select another shop.
 */
export const chooseShop =
  (shop: Id): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(setPickupShop(shop));
    const isSameVisit = dispatch(watchCheckoutVisit());
    const isWanted = () => {
      const { CheckoutReducer: now } = getState();
      return isSameVisit() && now.shippingMethod === Shipping.PICKUP && isSameId(now.shop, shop);
    };
    const sendShop: AppThunk<Promise<void>> = async (dispatch) => {
      const { CheckoutReducer, UserReducer, UserExtraInfoReducer } = getState();
      if (!isWanted() || isSameId(shop, UserExtraInfoReducer.defaultPickupShop)) return;
      const { comments, namePickupOrder, phone, scheduleHours, shippingMethod } = CheckoutReducer;
      // Customers who collect their orders may have the name of a shop in place of a postal code.
      const postalCode = isValidPostalCode(UserReducer.postalCode) ? UserReducer.postalCode : '';
      const choice = { shippingMethod, shop, scheduleHours, comments, namePickupOrder, phone, postalCode };
      await dispatch(postShipping(choice, isWanted));
    };
    await dispatch(runInQueue('shop of the order', sendShop));
  };

// Payment

/** Remembers a password with which a payment has succeeded. After a refusal, the next attempt asks for the password. */
const checkPassword =
  (password: string, result: MutationResult<Cart>): AppThunk =>
  (dispatch, getState) => {
    const isAccepted = result.is === 'done';
    if (isAccepted) dispatch(updateRememberedPassword(password, getState().AccessDataReducer.emailOriginal));
    if (isAccepted || isRefusal(result)) dispatch(setCheckoutState({ prop: 'isPasswordDoubted', value: !isAccepted }));
  };

/** Sends the payment step. Paying with a saved card needs the account's password. */
export const apiPostCartPayment =
  (password?: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!dispatch(reportStepValidity(validateCard(getState())))) return;
    const isCardSent = getCardEntryMode(getState()) === 'app';
    const { rewardsCurrentSelection } = getState().CheckoutReducer;
    const payment = { ...getCardData(getState()), rewardsCurrentSelection, password: password ?? '' };
    const isConfirmed = password === undefined ? undefined : true;
    const pay: AppThunk<Promise<void>> = async () => {
      const isSameVisit = dispatch(watchCheckoutVisit());
      const result = await dispatch(sendStep(postCartPayment(payment, isConfirmed)));
      if (password) dispatch(checkPassword(password, result));
      if (!isRefusal(result) || !(await dispatch(explainRefusedPayment()))) showError(result);
      if (result.is !== 'done' || !result.data || !isSameVisit()) return;
      dispatch(storeCart(result.data));
      dispatch(setCheckoutState({ prop: 'password', value: '' }));
      dispatch(setCheckoutState({ prop: 'isCardSent', value: isCardSent }));
      dispatch(setCheckoutStep(Step.THREE));
    };
    await dispatch(runIfIdle(pay));
  };

/** Sends the data of the current step. The last step places the order. */
export const checkoutChangeStep =
  (password?: string): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const { checkoutStep, isShippingUnsure } = getState().CheckoutReducer;
    switch (checkoutStep) {
      case Step.THREE:
        return dispatch(isShippingUnsure ? resendShippingAndOrder() : apiPostCartOrder());
      case Step.TWO:
        return dispatch(apiPostCartPayment(password));
      default:
        return dispatch(apiPostCartShipping());
    }
  };
