import { useState } from 'react';
import { View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { getCartBPBalanceInfo, getCartBPBurnBPCard, getCartBPCanBurnBPCard } from '@/catalog/cart/cart.rules';
import { apiPostVemoBPBurn } from '@/loyalty/vemoBP/vemoBP.actions';
import { fetchCardPayments } from '@/loyalty/wallet/walletCheckout.actions';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';

/** Lets the customer choose whether the fuel partner's balance pays a part of the order. */
export function VemoBPForm({ onDone }: { onDone: () => void }) {
  const dispatch = useAppDispatch();
  const cart = useAppSelector(({ CartReducer }) => CartReducer.cart);
  const { isLoadingVemoBP: isRemoving, isLoadingVemoBPCheckBox: isSaving } = useAppSelector(
    ({ VemoBPReducer }) => VemoBPReducer,
  );
  const usesBalance = getCartBPBurnBPCard(cart);
  // Undefined until the customer changes it: another device may change it, too.
  const [choice, setChoice] = useState<boolean>();
  const vemoBPBurn = choice ?? usesBalance;

  const save = async () => {
    if (vemoBPBurn !== usesBalance) {
      if (!(await dispatch(apiPostVemoBPBurn(vemoBPBurn)))) return;
      await dispatch(fetchCardPayments());
    }
    onDone();
  };

  return (
    <>
      <View>
        {getCartBPBalanceInfo(cart).map((text) => (
          <VemoText color={TextColors.text} key={text}>{`• ${text}`}</VemoText>
        ))}
      </View>
      {getCartBPCanBurnBPCard(cart) && (
        <CheckBoxItem
          onPress={() => setChoice(!vemoBPBurn)}
          text={strings('vemoBP.useVemoBPPointsWallet')}
          value={vemoBPBurn}
        />
      )}
      <VemoButton
        buttonText={strings('button.continue')}
        disabled={isRemoving}
        loading={isSaving}
        onPress={() => void save()}
      />
    </>
  );
}
