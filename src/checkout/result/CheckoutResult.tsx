import { type ReactNode, useEffect, useRef } from 'react';
import { Image, ScrollView, StyleSheet, View, type ViewInstance } from 'react-native';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { RouteManager } from '@/app/router/RouteManager';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { useIsAppInBackground } from '@/app/router/useIsVisible';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { returnToSummary, openOrderDetails } from '@/checkout/checkout/order.actions';
import { focusField } from '@/platform/focus';
import { localAssets } from '@/ui/assets';
import { StickyFooter } from '@/ui/kit/StickyFooter';
import { EARLY_TAP_TIME } from '@/ui/kit/usePress';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { PlacedOrderDetails } from './PlacedOrderDetails';
import { ReplacementCriteriaOffer } from './ReplacementCriteriaOffer';
import { onOrderSeen, showResultIfUnseen } from './result.actions';

type PageProps = { isSuccess: boolean; title: string; children: ReactNode; button: ReactNode };

function ResultPage({ isSuccess, title, children, button }: PageProps) {
  const dispatch = useAppDispatch();
  const theme = useStoreTheme();
  const heading = useRef<ViewInstance>(null);
  useScreenReaderMessage(title);
  useEffect(() => {
    // Move the focus to the heading. Otherwise it may end up on a button that leaves the page.
    if (heading.current) focusField(heading.current);
  }, []);
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.list}>
        <Image
          aria-hidden
          source={isSuccess ? localAssets.imgCheckoutSuccess : localAssets.imgCheckoutError}
          style={styles.picture}
        />
        <View style={styles.content}>
          <View accessibilityRole="header" accessible ref={heading} style={styles.title} tabIndex={0}>
            <VemoText center color={isSuccess ? theme.textColor : TextColors.error} fontWeight="700" size="h4">
              {title}
            </VemoText>
          </View>
          {children}
        </View>
      </ScrollView>
      <StickyFooter paddingHorizontal={Style.PADDING}>
        {button}
        <VemoButton
          buttonColor={theme.button}
          buttonText={strings('button.continueShopping')}
          onPress={() => {
            dispatch(onOrderSeen());
            RouteManager.route(RouteManager.drawer, { type: 'reset' });
          }}
        />
      </StickyFooter>
    </View>
  );
}

function OrderSuccess() {
  const dispatch = useAppDispatch();
  const number = useAppSelector(({ CheckoutReducer: { order } }) => (order.is === 'made' ? order.number : ''));
  const isLoading = useAppSelector(({ OrdersReducer }) => OrdersReducer.isLoading);
  const isAway = useIsAppInBackground();
  useEffect(() => {
    if (isAway) return undefined;
    // Wait before marking the order as seen: customers who press Back at once meant the previous page.
    const timer = setTimeout(() => dispatch(onOrderSeen()), EARLY_TAP_TIME);
    return () => clearTimeout(timer);
  }, [dispatch, isAway]);
  useEffect(() => () => dispatch(showResultIfUnseen()), [dispatch]);
  return (
    <ResultPage
      button={
        <VemoButton
          buttonStyle={styles.white}
          buttonText={strings('button.seeOrder')}
          loading={isLoading}
          onPress={() => {
            dispatch(onOrderSeen());
            dispatch(openOrderDetails(number));
          }}
          type={ButtonType.OUTLINED}
        />
      }
      isSuccess
      title={strings('checkout.paymentSuccess')}
    >
      <PlacedOrderDetails />
      <ReplacementCriteriaOffer />
    </ResultPage>
  );
}

function PaymentFailure() {
  const dispatch = useAppDispatch();
  const message = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.message);
  return (
    <ResultPage
      button={
        <VemoButton
          buttonStyle={styles.white}
          buttonText={strings('button.retry')}
          onPress={() => dispatch(returnToSummary())}
          type={ButtonType.OUTLINED}
        />
      }
      isSuccess={false}
      title={strings('checkout.error.payment')}
    >
      <VemoText center>
        {strings(message ? 'checkout.error.restrictions' : 'checkout.error.paymentDescription')}
      </VemoText>
      <VemoText center color={TextColors.quiet} size="small" styles={styles.detail}>
        {message || strings('checkout.notifyNoPaymentDone')}
      </VemoText>
    </ResultPage>
  );
}

/** Shows whether the order was made, or the payment refused. */
export function CheckoutResult() {
  const dispatch = useAppDispatch();
  const isSuccess = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.order.is === 'made');
  useEffect(() => () => void dispatch(setCheckoutState({ prop: 'message', value: '' })), [dispatch]);
  return isSuccess ? <OrderSuccess /> : <PaymentFailure />;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  list: { flexGrow: 1, paddingBottom: Style.PADDING },
  picture: { width: '100%', height: undefined, aspectRatio: 5 },
  content: { paddingHorizontal: Style.PADDING },
  title: { marginVertical: Style.PADDING },
  detail: { marginTop: 12 },
  white: { backgroundColor: Colors.white },
});
