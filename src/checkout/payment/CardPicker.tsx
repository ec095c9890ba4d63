/*
 * Builds the radio buttons for choosing a card. The choice lives in the checkout state, where
 * `cardSelected` is the ID of a saved card, `NEW_CARD`, or '' for none, and `safeCard` tells
 * whether the page for saving a card is open. The options read these fields and dispatch
 * `chooseCard` or `openCardSaving`, so they stay in step without passing the choice to each other.
 * The payment provider decides whether a new card is typed into the app's form or on the gateway's
 * page.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSameId } from '@/api/parser';
import { isCorrivela } from '@/account/session/session.rules';
import { useStoreTheme } from '@/app/bars/useStoreTheme';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { CardSavePage } from '@/checkout/paymentData/CardSavePage';
import { SavedCardRow } from '@/checkout/paymentData/SavedCardRow';
import { apiGetCustomerCards } from '@/checkout/paymentData/paymentData.actions';
import { getSaveCardLabel } from '@/checkout/paymentData/getSaveCardLabel';
import type { useCardSavePage } from '@/checkout/paymentData/useCardSavePage';
import { StepTitle } from '@/checkout/shipping/StepTitle';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { ScrollIntoView } from '@/ui/forms/ScrollIntoView';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { CardForm } from './CardForm';
import { NEW_CARD, configMethodPay } from './card.rules';
import { chooseCard, openCardSaving } from './payment.actions';

/**
 * `text` is required even with `children`, because it still labels the radio button: a saved card
 * is announced as 'Visa 4242', for example.
 */
type PaymentOptionProps = { isChosen: boolean; text: string; onPress: () => void; children?: ReactNode };

/** Radio button for a way to pay. `children` replace the text on the screen. */
function PaymentOption({ isChosen, text, onPress, children }: PaymentOptionProps) {
  const { textColor } = useStoreTheme();
  return (
    <CheckBoxItem
      checkedIcon="circle"
      containerStyle={styles.choice}
      containerStyleCheckBox={styles.mark}
      onPress={onPress}
      text={text}
      textComponent={children}
      textStyle={[styles.text, { color: isChosen ? textColor : TextColors.quiet }]}
      uncheckedIcon="circle-o"
      value={isChosen}
    />
  );
}

/**
 * An empty string means that nothing is selected yet, which differs from `NEW_CARD`.
 */
const useSelectedCardId = () => useAppSelector(({ CheckoutReducer }) => CheckoutReducer.cardSelected);

/**
 * Lists the saved cards below any loading or error status. It fetches only on a retry, so the
 * first load has to be started elsewhere.
 */
function SavedCards() {
  const dispatch = useAppDispatch();
  const chosen = useSelectedCardId();
  const { data, isLoading, failure } = useAppSelector(({ PaymentDataReducer }) => PaymentDataReducer);
  // Only an empty list shows the loading indicator. While known cards are being refreshed, they
  // stay visible and can be selected.
  const isWaiting = isLoading && data.length === 0;
  return (
    <>
      {isWaiting || failure ? (
        <LoadStatus
          failure={failure}
          isInline
          isLoading={isWaiting}
          onRetry={() => void dispatch(apiGetCustomerCards())}
        />
      ) : null}
      {data.map((card) => (
        <View key={card.card_id} style={styles.ruled}>
          <PaymentOption
            isChosen={isSameId(chosen, card.card_id)}
            onPress={() => dispatch(chooseCard(card.card_id))}
            text={`${card.name ?? ''} ${card.last4 ?? ''}`.trim()}
          >
            <SavedCardRow card={card} />
          </PaymentOption>
        </View>
      ))}
    </>
  );
}

/** Option for a new card, with its form. It is selected automatically if the list of saved cards is empty. */
function NewCardOption() {
  const dispatch = useAppDispatch();
  // The whole checkout state is handed to `CardForm`, which takes the typed card data from it.
  const card = useAppSelector(({ CheckoutReducer }) => CheckoutReducer);
  // An empty list doesn't count while it is loading, or a new card would be selected before the
  // saved ones arrive.
  const hasNoSavedCards = useAppSelector(
    ({ PaymentDataReducer: { data, isLoading } }) => data.length === 0 && !isLoading,
  );
  const isChosen = card.cardSelected === NEW_CARD;
  // Acts only while nothing is selected, so it never replaces the customer's choice. Once
  // `cardSelected` is `NEW_CARD`, the condition is false and the effect doesn't repeat.
  useEffect(() => {
    if (hasNoSavedCards && card.cardSelected === '') dispatch(chooseCard(NEW_CARD));
  }, [card.cardSelected, dispatch, hasNoSavedCards]);
  // Tells a press from the automatic selection above, which leaves this false. `ScrollIntoView`
  // needs the difference, since a form that was open from the start wasn't asked for.
  const [isAskedFor, setIsAskedFor] = useState(false);
  const choose = () => {
    setIsAskedFor(true);
    dispatch(chooseCard(NEW_CARD));
  };
  return (
    <>
      <PaymentOption isChosen={isChosen} onPress={choose} text={strings('checkout.labelNewCard')} />
      {isChosen && (
        <ScrollIntoView isOpenedByCustomer={isAskedFor}>
          <CardForm
            card={card}
            onChange={(prop, value) => dispatch(setCheckoutState({ prop, value }))}
            onSaveCardChange={(value) => dispatch(setCheckoutState({ prop: 'cardDefault', value }))}
          />
        </ScrollIntoView>
      )}
    </>
  );
}

/**
 * The hook runs in a parent, and only its result arrives here. The state of the page is therefore
 * not lost when `CardSavePage` is unmounted.
 */
type CardPickerProps = { saving: ReturnType<typeof useCardSavePage> };

/**
 * Options for the gateway that asks for cards on its own page: save a card there now, or enter one there after
 * ordering. The restricted delivery mode requires a saved card.
 */
function GatewayCardOptions({ saving }: CardPickerProps) {
  const dispatch = useAppDispatch();
  const chosen = useSelectedCardId();
  // Serves both as the checked state of the first option and as the switch for the page below it.
  // The second option reads `cardSelected` instead, so the two exclude each other only because the
  // actions keep both fields consistent: choosing a card sets `safeCard` to false.
  const isSaving = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.safeCard);
  // Needed for the label only, which differs once the customer has a saved card.
  const cards = useAppSelector(({ PaymentDataReducer }) => PaymentDataReducer.data);
  const mustSave = useAppSelector(isCorrivela);
  return (
    <>
      <PaymentOption isChosen={isSaving} onPress={() => dispatch(openCardSaving())} text={getSaveCardLabel(cards)} />
      {isSaving && <CardSavePage {...saving} />}
      {mustSave ? null : (
        <PaymentOption
          isChosen={chosen === NEW_CARD}
          onPress={() => dispatch(chooseCard(NEW_CARD))}
          text={strings('button.continueWithoutSavingCard')}
        />
      )}
    </>
  );
}

/** Lets the customer select a saved or new card. */
export function CardPicker({ saving }: CardPickerProps) {
  // Any provider other than `redsys`, including one that isn't known yet, gets the gateway's
  // options.
  const provider = useAppSelector(({ AppReducer }) => AppReducer.paymentServiceProvider);
  return (
    <>
      <StepTitle subtitle={strings('checkout.selectCard')} title={strings('checkout.titleCardData')} />
      <View accessibilityRole="radiogroup" aria-label={strings('checkout.selectCard')}>
        <SavedCards />
        {provider === configMethodPay.redsys ? <NewCardOption /> : <GatewayCardOptions saving={saving} />}
      </View>
    </>
  );
}

/**
 * `minHeight` keeps each option large enough to touch and, unlike a fixed height, lets it grow
 * with larger text or a taller `SavedCardRow`.
 */
const styles = StyleSheet.create({
  choice: { marginTop: 0, minHeight: TOUCH_SIZE, alignItems: 'center' },
  mark: { marginTop: 0 },
  text: { paddingVertical: Style.PADDING_LESS3, fontSize: Style.FONT_SIZE },
  ruled: { borderBottomWidth: 1, borderBottomColor: Colors.grayLineSoft },
});
