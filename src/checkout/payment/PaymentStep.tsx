/*
 * Renders the rewards selection and, below it, either a notice or the card picker.
 * `getCardEntryMode` decides which: only `bank` replaces the picker, while `app` and `unchecked`
 * both show it.
 */
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { RequiredChoice } from '@/checkout/checkout/RequiredChoice';
import { useCardSavePage } from '@/checkout/paymentData/useCardSavePage';
import { PaymentRewardsSelection } from '@/checkout/rewards/PaymentRewardsSelection';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { CardPicker } from './CardPicker';
import { getCardEntryMode } from './card.rules';
import { chooseCard } from './payment.actions';

/** Explains that the customer pays on the bank's page after ordering, because the total is too large for the app. */
function BankPaymentNotice() {
  const advice = useAppSelector(({ AppReducer }) => AppReducer.paymentRedirectAdvice);
  return (
    <View style={styles.advice}>
      <VemoText center color={TextColors.accent}>
        {advice}
      </VemoText>
    </View>
  );
}

export function PaymentStep() {
  const dispatch = useAppDispatch();
  // With a limit of 50, a total of "49,99 €" is cut to 49 and gives `app`, while "50,00 €" gives
  // `bank`.
  const entryMode = useAppSelector(getCardEntryMode);
  // The hook is called in every mode, because hooks can't depend on a condition. Its callback
  // empties `cardSelected` and, through `chooseCard`, also resets the `safeCard` that
  // `openCardSaving` sets.
  const saving = useCardSavePage('checkout', () => dispatch(chooseCard('')));
  return (
    <>
      <PaymentRewardsSelection />
      {entryMode === 'bank' ? (
        <BankPaymentNotice />
      ) : (
        <RequiredChoice>
          <CardPicker saving={saving} />
        </RequiredChoice>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  advice: { paddingVertical: Style.PADDING },
});
