/*
 * Shows the saved cards from the store, with an option below them that opens the page for saving
 * another. The screen clears the store's slice when it mounts, and `useLoadOnFocus` is given the
 * action that fills it. The option's selection lives in this slice, apart from the card selected
 * for the payment in the checkout.
 */
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { NEW_CARD } from '@/checkout/payment/card.rules';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { FormPage } from '@/ui/forms/FormPage';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { SectionTitle } from '@/ui/kit/SectionTitle';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { CardSavePage } from './CardSavePage';
import { SavedCardRow } from './SavedCardRow';
import { apiGetCustomerCards } from './paymentData.actions';
import { clearCustomerCardsState, setCustomerCardsState } from './paymentData.state';
import { getSaveCardLabel } from './getSaveCardLabel';
import { useCardSavePage } from './useCardSavePage';

/** Lists the customer's saved cards, and lets them save another one. */
export function PaymentDataScreen() {
  const dispatch = useAppDispatch();
  // Resets the whole slice, including a selection or page URLs from an earlier visit. `void` is
  // needed because an effect may return only a cleanup function.
  useLayoutEffect(() => void dispatch(clearCustomerCardsState()), [dispatch]);
  const list = useLoadOnFocus(apiGetCustomerCards);
  const { data: cards, ...state } = useAppSelector(({ PaymentDataReducer }) => PaymentDataReducer);
  const isSaving = state.cardSelected === NEW_CARD;
  const choose = (value: string) => dispatch(setCustomerCardsState({ prop: 'cardSelected', value }));
  // The callback deselects the option, which also removes `CardSavePage` from the screen.
  const saving = useCardSavePage('account', () => choose(''));

  // The store's flag is also handed to the request that removes a card, not just to the one that
  // fetches the list.
  const isLoading = list.isLoading || state.isLoading;
  const isEmpty = cards.length === 0;
  // Without cards, `LoadStatus` shows the loading, so the pull indicator stays off. A failed
  // refetch keeps the loaded cards, so its message appears inline above them.
  return (
    <FormPage refreshControl={<PullToRefresh onRefresh={list.onRetry} refreshing={isLoading && !isEmpty} />}>
      <SectionTitle title={strings('checkout.selectCard')} />
      {isEmpty || state.failure ? (
        <LoadStatus
          empty={strings('paymentData.emptyList')}
          failure={state.failure}
          isInline={!isEmpty}
          isLoading={isLoading}
          onRetry={list.onRetry}
        />
      ) : null}
      {cards.map((card) => (
        <View key={card.card_id} style={styles.card}>
          <SavedCardRow card={card} />
        </View>
      ))}
      <CheckBoxItem
        containerStyle={styles.newCard}
        onPress={() => choose(NEW_CARD)}
        text={getSaveCardLabel(cards)}
        textStyle={[styles.text, { color: isSaving ? TextColors.accent : TextColors.quiet }]}
        value={isSaving}
      />
      {isSaving && <CardSavePage {...saving} />}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  card: { borderBottomWidth: 1, borderBottomColor: Colors.grayLineSoft },
  newCard: { marginBottom: Style.PADDING_LESS8 },
  text: { fontSize: Style.FONT_SIZE },
});
