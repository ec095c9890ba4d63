/*
 * Shows one of two views, chosen by whether the cart uses a plan card. Without one, a button
 * fetches the customer's cards and navigates to the login or to the plan's screen. With one, the
 * card can be removed and, if the cart allows it, its balance used for the order. Neither view
 * keeps its own copy of that state: what is shown follows the store.
 */
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { type AppThunk, type RootState, useAppDispatch, useAppSelector } from '@/app/store';
import {
  getCartBPBalanceInfo,
  getCartBPBurnBPCard,
  getCartBPCanBurnBPCard,
  getCartBPCard,
  getCartBPUseBPCard,
} from '@/catalog/cart/cart.rules';
import { Step } from '@/checkout/checkout/checkout.rules';
import { isCheckoutOpen } from '@/checkout/checkout/isCheckoutOpen';
import { apiGetVemoBPCards, apiPostVemoBPBurn, apiPostVemoBPLoginRemove } from '@/loyalty/vemoBP/vemoBP.actions';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { Loading } from '@/ui/kit/Loading';
import { useBusy } from '@/ui/kit/useBusy';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';
import { CodeField } from './CodeField';

/** True while the summary is open and the customer hasn't ordered. */
const canOpenPlan = ({ CheckoutReducer: { checkoutStep, isLoading, page } }: RootState): boolean =>
  isCheckoutOpen() && checkoutStep === Step.THREE && page.is === 'steps' && !isLoading;

/** Opens the login that links the customer's card to the cart, or the plan's screen if they have no card yet. */
const openPlan = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  await dispatch(apiGetVemoBPCards());
  // The fetch takes time, in which the customer may have left the summary or sent the order. The
  // state is read again here so that a late answer doesn't open a screen over what they do now.
  if (!canOpenPlan(getState())) return;
  // An empty list leaves `card` undefined and leads to the plan's screen. With one card `others`
  // is empty, so its number goes along to the login.
  const [card, ...others] = getState().VemoBPReducer.dataCards;
  if (!card) return RouteManager.route(RouteManager.vemoBP);
  // With several cards, the customer types the number of the one to use.
  const numberVemoBP = others.length === 0 ? card.number : undefined;
  RouteManager.route(RouteManager.myAccountVemoBPCardAdd, { isLoginFromWallet: true, numberVemoBP });
};

function VemoBPOffer() {
  const dispatch = useAppDispatch();
  const [isOpening, during] = useBusy();
  return (
    <>
      <VemoText color={TextColors.text}>{strings('checkout.accessVemoBP')}</VemoText>
      <VemoButton
        buttonText={strings('button.accessTheVemoBPPlan')}
        loading={isOpening}
        onPress={() => void during(dispatch(openPlan()))}
        type={ButtonType.OUTLINED}
      />
    </>
  );
}

/** Lets the customer pay with the balance of their fuel partner's plan. */
function PayWithBalanceCheckBox() {
  const dispatch = useAppDispatch();
  // The cart decides whether the box is ticked. A press sends the opposite, so true in the cart
  // sends false, and the tick changes only once the cart does.
  const usesBalance = useAppSelector(({ CartReducer }) => getCartBPBurnBPCard(CartReducer.cart));
  const isLoading = useAppSelector(({ VemoBPReducer }) => VemoBPReducer.isLoadingVemoBPCheckBox);
  // While a change is under way, touches are blocked and `onPress` ignores presses that still get
  // through; a second one would send the same value again. The fixed size of the spinner's box
  // keeps the row from shifting.
  return (
    <View aria-busy={isLoading} pointerEvents={isLoading ? 'none' : 'auto'} style={styles.burn}>
      <View style={styles.box}>
        <CheckBoxItem
          onPress={() => isLoading || void dispatch(apiPostVemoBPBurn(!usesBalance))}
          text={strings('vemoBP.useVemoBPPoints')}
          value={usesBalance}
        />
      </View>
      <View style={styles.spinner}>
        <Loading size="small" visible={isLoading} />
      </View>
    </View>
  );
}

/**
 * The card number sits in a field that is permanently applied: it can't be edited and has no
 * change handler, so its button only removes the card. The check box for the balance needs a
 * separate permission from the cart.
 */
function LinkedVemoBP() {
  const dispatch = useAppDispatch();
  const cart = useAppSelector(({ CartReducer }) => CartReducer.cart);
  const isLoading = useAppSelector(({ VemoBPReducer }) => VemoBPReducer.isLoadingVemoBP);
  return (
    <>
      <VemoText color={TextColors.text}>{strings('checkout.vemoBPPlan')}</VemoText>
      <CodeField
        field="bpCard"
        isApplied
        isLoading={isLoading}
        label={strings('placeholder.cardBP')}
        onPress={() => void dispatch(apiPostVemoBPLoginRemove())}
        value={getCartBPCard(cart)}
      />
      {getCartBPBalanceInfo(cart).map((text) => (
        <VemoText color={TextColors.text} key={text}>{`• ${text}`}</VemoText>
      ))}
      {getCartBPCanBurnBPCard(cart) ? <PayWithBalanceCheckBox /> : null}
    </>
  );
}

/** Shows the fuel partner's plan, or offers to link it. */
export const VemoBPSection = () => {
  const isLinked = useAppSelector(({ CartReducer }) => getCartBPUseBPCard(CartReducer.cart));
  return <View style={styles.section}>{isLinked ? <LinkedVemoBP /> : <VemoBPOffer />}</View>;
};

const styles = StyleSheet.create({
  section: { gap: 12 },
  burn: { flexDirection: 'row', alignItems: 'center' },
  box: { flex: 1 },
  spinner: { width: 32, height: 32 },
});
