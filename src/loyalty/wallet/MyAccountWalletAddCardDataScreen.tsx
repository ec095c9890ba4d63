import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { AlertManager } from '@/app/alerts/AlertManager';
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
import { useChosenType } from './useChosenType';
import { apiGetWalletCards, apiPostWalletAssignCard } from './wallet.actions';
import { WalletHelper, lengthOf } from './wallet.rules';
import { clearWalletFormData, setWalletState } from './wallet.state';

/** The third step to a new card: its number and its PIN. */
export function MyAccountWalletAddCardDataScreen() {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ WalletReducer }) => WalletReducer);
  const type = useChosenType();
  const { cardName, cardNumber } = form;
  const cardLength = lengthOf(form.isVemoBP);

  useEffect(() => {
    // Should an answer get lost, a card that is new in the wallet was added.
    void dispatch(apiGetWalletCards());
    return () => void dispatch(clearWalletFormData());
  }, [dispatch]);

  const add = () => void dispatch(apiPostWalletAssignCard());
  const press = () => {
    Keyboard.dismiss();
    if (!WalletHelper.getAcceptTermsRequired(type)) return add();
    AlertManager.singleAlertTwoButtons(
      strings('wallet.legalConditions'),
      WalletHelper.getLegalText(type),
      strings('button.cancel'),
      strings('button.accept'),
      () => {},
      add,
    );
  };
  // A link may lead here before a kind is chosen.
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
