import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { AlertManager } from '@/app/alerts/AlertManager';
import { useNextStep } from '@/app/router/useNextStep';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { CardDataForm } from './CardDataForm';
import { CardTypeHelp } from './CardTypeHelp';
import { GreenCard } from './GreenCard';
import { MyAccountWalletAddCardTypeScreen } from './MyAccountWalletAddCardTypeScreen';
import { useChosenCardType } from './useChosenCardType';
import { apiGetWalletCards, apiPostWalletAssignCard } from './wallet.actions';
import { WalletHelper, getCardNumberLength } from './wallet.rules';
import { clearWalletFormData, setWalletState } from './wallet.state';

/** Third step of adding a card: the form with its number. */
export function MyAccountWalletAddCardDataScreen() {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ WalletReducer }) => WalletReducer);
  const type = useChosenCardType();
  const { cardName, cardNumber } = form;
  const cardLength = getCardNumberLength(form.isVemoBP);

  useEffect(() => {
    // Fetch the cards that the customer already has. If the response to the form gets lost, a new card in the wallet
    // proves that it was added.
    void dispatch(apiGetWalletCards());
    return () => void dispatch(clearWalletFormData());
  }, [dispatch]);

  const add = useNextStep(apiPostWalletAssignCard);
  const press = () => {
    Keyboard.dismiss();
    if (!WalletHelper.getAcceptTermsRequired(type)) return add();
    AlertManager.confirm(strings('wallet.legalConditions'), WalletHelper.getLegalText(type), add);
  };
  // A push message can open the second step before a card type is chosen: show the first step.
  if (!form.cardType) return <MyAccountWalletAddCardTypeScreen />;
  return (
    <FormPage>
      <View style={styles.content}>
        <TitleMyAccount containerStyle={styles.title} title={strings('wallet.addNew', { cardName })} />
        <GreenCard cardLength={cardLength} cardName={strings('wallet.cardUp', { cardName })} cardNumber={cardNumber} />
        <CardDataForm
          card={cardNumber}
          cardLength={cardLength}
          error={form.error}
          isCardNumberFromScanning={form.isCardNumberFromScanning}
          onValueChange={(prop, value) => dispatch(setWalletState({ prop, value }))}
          password={form.password}
          pinRequired={WalletHelper.getPinRequired(type)}
        />
        <VemoButton buttonText={strings('button.addCard')} loading={form.isLoadingPostAssignCard} onPress={press} />
        <CardTypeHelp type={type} />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  content: { gap: Style.PADDING, paddingTop: Style.PADDING },
  title: { width: '100%' },
});
