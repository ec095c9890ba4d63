import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useIsAppInBackground } from '@/app/router/useIsVisible';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { markOrderSeen, openOrderDetails, showResultIfUnseen } from '@/checkout/checkout/order.actions';
import type { SentOrder } from '@/checkout/checkout/order.rules';
import { isDialogOpen } from '@/platform/dialogs/createDialogQueue';
import { localAssets } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { PlacedOrderDetails } from './PlacedOrderDetails';
import { ReplacementCriteriaOffer } from './ReplacementCriteriaOffer';
import { ResultPage } from './ResultPage';

/**
 * The result counts as seen after this time, in milliseconds. A tap on a button doesn't count: it may have been meant
 * for the previous page.
 */
const READING_TIME = 1000;

/** Shows an order that was made. */
export function OrderSuccess({ order }: { order: SentOrder }) {
  const dispatch = useAppDispatch();
  const isLoading = useAppSelector(({ OrdersReducer }) => OrdersReducer.isLoading);
  const isFocused = useIsFocused();
  const isAway = useIsAppInBackground();
  useEffect(() => {
    if (!isFocused || isAway) return undefined;
    const timer = setInterval(() => {
      // Behind a dialog, the customer may not see the page: after "Session expired", for example, it closes.
      if (!isDialogOpen()) dispatch(markOrderSeen(order));
    }, READING_TIME);
    return () => clearInterval(timer);
  }, [dispatch, isAway, isFocused, order]);
  // Runs when the page closes, or another scene opens on top.
  useEffect(() => (isFocused ? () => dispatch(showResultIfUnseen(order)) : undefined), [dispatch, isFocused, order]);
  return (
    <ResultPage
      buttonText={strings('button.seeOrder')}
      image={localAssets.imgCheckoutSuccess}
      isButtonLoading={isLoading}
      onPress={() => dispatch(openOrderDetails(order.number))}
      title={strings('checkout.paymentSuccess')}
    >
      <PlacedOrderDetails order={order} />
      <ReplacementCriteriaOffer />
    </ResultPage>
  );
}
