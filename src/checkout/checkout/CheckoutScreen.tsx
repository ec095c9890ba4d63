import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackStep } from '@/app/router/useBackStep';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { leaveEmptyCheckout } from '@/catalog/cart/cart.actions';
import { PaymentRedirectView } from '@/checkout/payment/PaymentRedirectView';
import { PaymentStep } from '@/checkout/payment/PaymentStep';
import { CheckoutResult } from '@/checkout/result/CheckoutResult';
import { OrderQuestion } from '@/checkout/result/OrderQuestion';
import { ReservationExpiredNotice } from '@/checkout/scheduleReservation/ReservationExpiredNotice';
import { ShippingStep } from '@/checkout/shipping/ShippingStep';
import { CheckoutSummaryStep } from '@/checkout/summary/CheckoutSummaryStep';
import { FormPage } from '@/ui/forms/FormPage';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { CheckoutFooter } from './CheckoutFooter';
import { CheckoutHeaderBanner } from './CheckoutHeaderBanner';
import { CheckoutStepIndicator } from './CheckoutStepIndicator';
import { Step } from './checkout.rules';
import { goBackInCheckout, hasPreviousPage } from './continue.actions';
import { loadCheckoutScreen } from './loadCheckoutScreen.actions';
import { cleanUpCheckout } from './order.actions';

const stepContents = { [Step.ONE]: ShippingStep, [Step.TWO]: PaymentStep, [Step.THREE]: CheckoutSummaryStep };

/** Page of one step. Its form ignores taps during requests that set `isLoading`. */
function CheckoutStepPage({ step }: { step: Step }) {
  const isLoading = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.isLoading);
  const isLarge = useIsLargeText();
  const Content = stepContents[step];
  const banner = step === Step.ONE && <CheckoutHeaderBanner />;
  const header = (
    <>
      <CheckoutStepIndicator />
      {!isLarge && banner}
    </>
  );
  const footer = (
    <>
      {step !== Step.ONE && <ReservationExpiredNotice />}
      <CheckoutFooter />
    </>
  );
  return (
    <FormPage
      backgroundColor={step === Step.THREE ? Colors.grayCart : undefined}
      footer={footer}
      header={header}
      page={step}
    >
      <View aria-busy={isLoading} pointerEvents={isLoading ? 'none' : 'auto'}>
        {/* With large text, the banner scrolls with the form. A fixed banner would leave the form no room. */}
        {isLarge && <View style={styles.wide}>{banner}</View>}
        <Content />
      </View>
    </FormPage>
  );
}

/** Shows the current step of the checkout, the bank's page, the question about the last order, or the result. */
export function CheckoutScreen() {
  const dispatch = useAppDispatch();
  // Select single fields instead of the whole state: the page must not render again for each typed character.
  const step = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.checkoutStep);
  const page = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.page);
  const goBack = useCallback(() => dispatch(goBackInCheckout()), [dispatch]);
  useBackStep(useAppSelector(hasPreviousPage) ? goBack : undefined);
  useEffect(() => {
    dispatch(loadCheckoutScreen());
    return () => dispatch(cleanUpCheckout());
  }, [dispatch]);
  const isFocused = useIsFocused();
  useEffect(() => {
    // The cart may have been refetched while another scene was open above the checkout.
    if (isFocused) dispatch(leaveEmptyCheckout());
  }, [dispatch, isFocused]);

  switch (page.is) {
    case 'bank':
      return <PaymentRedirectView />;
    case 'question':
      return <OrderQuestion />;
    case 'refusal':
      return <CheckoutResult />;
    case 'result':
      return <CheckoutResult order={page.order} />;
    default:
      return <CheckoutStepPage step={step} />;
  }
}

const styles = StyleSheet.create({
  // Extends the banner to the edges of the page.
  wide: { marginHorizontal: -Style.PADDING },
});
