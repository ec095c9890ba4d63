import { callApi } from '@/api/callApi';
import { getCustomerCards } from '@/api/checkout.endpoints';
import type { AppThunk } from '@/app/store';
import { PaymentDataTypes, getCustomerCardsSuccess, setLoadingState } from './paymentData.state';

/** Reads the cards that the backend keeps for the customer. A failure says nothing, and leaves those that are there. */
export const apiGetCustomerCards = (): AppThunk<Promise<boolean>> => (dispatch) =>
  dispatch(
    callApi(getCustomerCards, {
      busy: setLoadingState,
      onSuccess: (answer) => void dispatch(getCustomerCardsSuccess(answer)),
      onError: () => void dispatch({ type: PaymentDataTypes.GET_CUSTOMER_CARDS_FAILED }),
    }),
  );
