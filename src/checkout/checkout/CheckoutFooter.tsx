import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import { CheckoutTotals } from '@/checkout/summary/CheckoutTotals';
import { mayPayWithWallet } from '@/checkout/summary/price.actions';
import { StickyFooter } from '@/ui/kit/StickyFooter';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Step } from './checkout.rules';
import { continueCheckout } from './continue.actions';
import { applyTypedCodes } from './coupon.actions';

/** Only the payment step waits for the points: customers spend them there. */
const isLoadingPoints = ({ CheckoutReducer, MyVemitosReducer }: RootState) =>
  CheckoutReducer.checkoutStep === Step.TWO &&
  (CheckoutReducer.isLoadingRewards ||
    CheckoutReducer.isLoadingTotalVemitosInCheckout ||
    MyVemitosReducer.isLoadingAboutToExpireData);

/** Maximum time for which "Continue" waits for the points, in milliseconds. Customers can order without them. */
const MAX_WAIT_FOR_POINTS = 10_000;

function useIsWaitingForPoints(): boolean {
  const isLoading = useAppSelector(isLoadingPoints);
  const [isTooSlow, setIsTooSlow] = useState(false);
  useEffect(() => {
    if (!isLoading) return undefined;
    const timer = setTimeout(() => setIsTooSlow(true), MAX_WAIT_FOR_POINTS);
    return () => {
      clearTimeout(timer);
      setIsTooSlow(false);
    };
  }, [isLoading]);
  return isLoading && !isTooSlow;
}

/** True while the summary loads how much the customer's wallet cards leave to pay. */
const isLoadingAmountLeft = (state: RootState) =>
  state.CheckoutReducer.checkoutStep === Step.THREE &&
  state.WalletReducer.isLoadingGetCheckoutInfo &&
  mayPayWithWallet(state);

const isContinueLoading = (state: RootState) =>
  state.CartReducer.isLoading || state.CheckoutReducer.isLoading || isLoadingAmountLeft(state);

/** Footer with the total and the "Continue" button. The button is missing while the customer saves a card. */
export function CheckoutFooter() {
  const dispatch = useAppDispatch();
  const { button } = useStoreTheme();
  const isSavingCard = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.safeCard);
  const isBusy = useAppSelector(isContinueLoading);
  const isLoading = useIsWaitingForPoints() || isBusy;
  const step = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.checkoutStep);
  const proceed = async () => {
    if (step !== Step.THREE || !(await dispatch(applyTypedCodes()))) await dispatch(continueCheckout());
  };
  return (
    <StickyFooter isInForm paddingHorizontal={Style.PADDING} style={step === Step.THREE && styles.line}>
      <CheckoutTotals />
      {isSavingCard ? null : (
        <VemoButton
          // The visible text doesn't show that the last step places the order.
          accessibilityLabel={
            step === Step.THREE ? `${strings('button.continue')}, ${strings('checkout.stepOrder')}` : undefined
          }
          buttonColor={button}
          buttonText={strings('button.continue')}
          // Render a new button for each step, because new buttons ignore taps for a moment. Otherwise a double tap in
          // the payment step would place the order.
          key={step}
          loading={isLoading}
          onPress={() => void proceed()}
        />
      )}
    </StickyFooter>
  );
}

const styles = StyleSheet.create({
  // The last step's page has the same color as the footer.
  line: { borderTopWidth: 1, borderTopColor: Colors.grayLineSoft },
});
