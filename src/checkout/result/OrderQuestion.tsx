import { useAppDispatch, useAppSelector } from '@/app/store';
import { getAwaitedOrder, getChargedAmount } from '@/checkout/checkout/order.rules';
import { apiPostCartOrder } from '@/checkout/checkout/placeOrder.actions';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { ResultPage } from './ResultPage';

/**
 * Asks whether to order again although the result of the last order is unclear. It is a page and not a dialog, because
 * the app closes it as soon as there is a result.
 */
export function OrderQuestion() {
  const dispatch = useAppDispatch();
  const order = useAppSelector(getAwaitedOrder);
  const isLoading = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.isLoading);
  return (
    <ResultPage
      buttonText={strings('checkout.orderAgain')}
      isButtonLoading={isLoading}
      onPress={() => void dispatch(apiPostCartOrder())}
      title={strings('checkout.isOrderMade')}
    >
      <VemoText center>
        {order?.number
          ? strings('checkout.orderAtBank', { total: getChargedAmount(order) })
          : strings('checkout.orderWithoutResponse', { total: order?.total ?? '' })}
      </VemoText>
    </ResultPage>
  );
}
