/*
 * Shows what a card holds, what the order costs and what cards already pay, and asks for the
 * amount to use. The typed text isn't kept here: each change goes to the wallet state as
 * `cardAmountToApply` and comes back as the field's value. The buttons that send the amount are
 * therefore separate components, and the `error` of that same state appears under the field.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getCartTotal } from '@/catalog/cart/cart.rules';
import { WalletHelper } from '@/loyalty/wallet/wallet.rules';
import { setWalletState } from '@/loyalty/wallet/wallet.state';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import type { AssignedCard } from '../scenes';

const Strong = ({ children }: { children: string }) => (
  <VemoText color={Colors.black} fontWeight="600">
    {children}
  </VemoText>
);

/**
 * Trims the text and adds one space itself, so a text that ends in a space doesn't leave a double
 * gap before the amount.
 */
const TextWithAmount = ({ text, amount }: { text: string; amount: string }) => (
  <VemoText color={TextColors.text}>
    {`${text.trim()} `}
    <Strong>{amount}</Strong>
  </VemoText>
);

/** Asks how much of a card's balance to use for the order. */
export function AmountForm({ cardBalanceAmount, cardName }: AssignedCard) {
  const dispatch = useAppDispatch();
  const total = useAppSelector(({ CartReducer }) => getCartTotal(CartReducer.cart));
  const { cardAmountToApply, checkoutInfo, error } = useAppSelector(({ WalletReducer }) => WalletReducer);
  // `checkoutInfo` can be an empty string before anything is fetched, and `||` turns that into
  // null for the helper. An empty result hides the row of applied payments below.
  const applied = WalletHelper.getTotalPaymentFormatted(checkoutInfo || null);
  // The field's name is also the name of the state property, so `prop` can be passed on unchanged.
  // Six characters leave room for amounts up to 999,99.
  return (
    <View style={styles.form}>
      <VemoText color={TextColors.text}>
        {`${strings('wallet.youHave')} `}
        <Strong>{cardBalanceAmount}</Strong>
        {` ${strings('wallet.availableInYour')} `}
        <Strong>{strings('wallet.cardUp', { cardName })}</Strong>
      </VemoText>
      <TextWithAmount amount={total} text={strings('wallet.currentTotal')} />
      {applied ? <TextWithAmount amount={applied} text={strings('wallet.totalAmountApplied')} /> : null}
      <VemoText color={TextColors.quiet}>{strings('wallet.indicateAmountUseOrder')}</VemoText>
      <TextInputLayoutItem
        autoCapitalize="none"
        error={error}
        field="cardAmountToApply"
        keyboardType="decimal-pad"
        maxLength={6}
        onSubmitting={Keyboard.dismiss}
        onValueChange={(prop, value) => dispatch(setWalletState({ prop, value }))}
        placeholder={strings('wallet.amount')}
        returnKey="done"
        selectTextOnFocus
        value={cardAmountToApply}
      />
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: Style.PADDING_LESS5 } });
