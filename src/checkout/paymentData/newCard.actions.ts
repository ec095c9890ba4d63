import { mutate } from '@/api/mutate';
import { fetchAndCheck } from '@/api/fetchAndCheck';
import { showSuccessMessage } from '@/api/showError';
import { AlertManager } from '@/app/alerts/AlertManager';
import type { AppThunk } from '@/app/store';
import { type NewCard, postCustomerCard } from '@/checkout/checkout.endpoints';
import { clearDataCardsCheckout } from '@/checkout/checkout/checkout.state';
import { configMethodPay } from '@/checkout/payment/card.rules';
import { type Merchant, cardGateway } from '@/platform/cardGateway';
import { formNewCard } from '@/ui/forms/rules/checkout.rules';
import { strings } from '@/ui/texts';
import { apiGetCustomerCards, savedCardsTopic } from './paymentData.actions';
import { PaymentDataTypes, clearNewDataCards, setCustomerCardsState, setLoadingState } from './paymentData.state';

// No screen uses this file at the moment. The build leaves it out until a screen imports it.

/**
 * Access data of the gateway that saves typed cards. Comes from the build's environment, not from `settings.ts`, whose
 * values are part of every build.
 */
export const configPaytpv: Merchant = {
  initWithMerchantCode: process.env.EXPO_PUBLIC_GATEWAY_MERCHANT_CODE ?? '',
  terminal: process.env.EXPO_PUBLIC_GATEWAY_TERMINAL ?? '',
  password: process.env.EXPO_PUBLIC_GATEWAY_PASSWORD ?? '',
  jetId: process.env.EXPO_PUBLIC_GATEWAY_JET_ID ?? '',
};

/** Saves a card at the gateway. Returns the gateway's id and token for it, or `undefined` after showing an error. */
async function saveCardAtGateway({ cardNumber, cardExpireDate, cardCVV }: NewCard) {
  const response = await cardGateway.addCard(configPaytpv, {
    initWithPan: cardNumber.replaceAll(/\s/g, ''),
    expiryDate: cardExpireDate.replace('/', ''),
    cvv: cardCVV,
  });
  if (!('errorCodeKey' in response)) return response;
  AlertManager.singleAlert(response.errorDescription || strings('error.server400'));
  return undefined;
}

/** Saves a typed card. Returns true if that succeeds. */
export const apiPostCustomerCards =
  (card: NewCard): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const error = formNewCard(card);
    dispatch(setCustomerCardsState({ prop: 'error', value: error }));
    if (error) return false;
    const registered = card.paymentServiceProvider === configMethodPay.paytpv ? await saveCardAtGateway(card) : {};
    if (!registered) return false;
    const before = getState().PaymentDataReducer.data.length;
    const isAdded = () =>
      fetchAndCheck(apiGetCustomerCards(), (_, { PaymentDataReducer }) => PaymentDataReducer.data.length > before);
    const change = postCustomerCard({ ...card, ...registered });
    const result = await dispatch(
      mutate(change, { topic: savedCardsTopic, busy: setLoadingState, wasApplied: isAdded }),
    );
    const isDone = result.is === 'done';
    dispatch({ type: PaymentDataTypes[isDone ? 'POST_CUSTOMER_CARDS_SUCCESS' : 'POST_CUSTOMER_CARDS_FAILED'] });
    if (!isDone) return false;
    dispatch(clearDataCardsCheckout());
    dispatch(clearNewDataCards());
    showSuccessMessage(result.data);
    await dispatch(apiGetCustomerCards());
    return true;
  };
