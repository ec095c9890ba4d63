import { useCallback, useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLoad } from '@/api/useLoad';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { NEW_CARD } from '@/checkout/payment/card.rules';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { AboveKeyboard } from '@/ui/kit/AboveKeyboard';
import { NoContent } from '@/ui/kit/NoContent';
import { PullToRefresh } from '@/ui/kit/PullToRefresh';
import { SectionTitle } from '@/ui/kit/SectionTitle';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Ink } from '@/ui/theme/ink';
import { CardSavePage } from './CardSavePage';
import { SavedCardRow } from './SavedCardRow';
import { apiGetCustomerCards } from './paymentData.actions';
import { clearCustomerCardsState, setCustomerCardsState } from './paymentData.state';
import { saveCardText } from './saveCardText';
import { useCardSaving } from './useCardSaving';

/** The cards with which the customer can pay without typing them again. */
export function PaymentDataScreen() {
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  useLayoutEffect(() => void dispatch(clearCustomerCardsState()), [dispatch]);
  const first = useLoad(apiGetCustomerCards);
  const { data: cards, ...state } = useAppSelector(({ PaymentDataReducer }) => PaymentDataReducer);
  const isSaving = state.cardSelected === NEW_CARD;
  const choose = useCallback(
    (value: string) => dispatch(setCustomerCardsState({ prop: 'cardSelected', value })),
    [dispatch],
  );
  const saving = useCardSaving('account', () => choose(''));

  const isLoading = first.isLoading || state.isLoading;
  const isEmpty = cards.length === 0;
  const loading = { isLoading, failure: state.failure, onRetry: first.onRetry };
  return (
    <View style={styles.screen}>
      <AboveKeyboard>
        <ScrollView
          automaticallyAdjustKeyboardInsets
          contentContainerStyle={[styles.content, { paddingBottom: bottom + Style.PADDING }]}
          keyboardShouldPersistTaps="handled"
          refreshControl={<PullToRefresh onRefresh={first.onRetry} refreshing={isLoading && !isEmpty} />}
        >
          <SectionTitle title={strings('checkout.selectCard')} />
          {state.failure && !isEmpty ? <NoContent {...loading} isLine /> : null}
          {isEmpty ? (
            <View style={styles.empty}>
              <NoContent {...loading} empty={strings('paymentData.emptyList')} />
            </View>
          ) : null}
          {cards.map((card) => (
            <View key={card.card_id} style={styles.card}>
              <SavedCardRow card={card} />
            </View>
          ))}
          <CheckBoxItem
            containerStyle={styles.newCard}
            onPress={() => choose(NEW_CARD)}
            text={saveCardText(cards)}
            textStyle={{ color: isSaving ? Ink.accent : Ink.quiet }}
            value={isSaving}
          />
          {isSaving && <CardSavePage {...saving} />}
        </ScrollView>
      </AboveKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1, paddingHorizontal: Style.PADDING },
  empty: { minHeight: 100 },
  card: { borderBottomWidth: 1, borderBottomColor: Colors.grayLineSoft },
  newCard: { marginVertical: Style.PADDING },
});
