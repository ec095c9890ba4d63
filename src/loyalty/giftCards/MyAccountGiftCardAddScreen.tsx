import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { useBusy } from '@/ui/kit/useBusy';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { GiftCardForm } from './GiftCardForm';
import { apiPostGiftCardAdd } from './giftCards.actions';
import { setCardNumberSpaces } from './giftCards.rules';
import { clearDataGiftCardAdd, setStateGiftCard } from './giftCards.state';

/** Picture of a card, which shows where its number is. */
const SampleCard = () => (
  <View aria-hidden style={styles.card}>
    <VemoText size="small">{strings('placeholder.cardGift')}</VemoText>
  </View>
);

export function MyAccountGiftCardAddScreen() {
  const dispatch = useAppDispatch();
  const close = useClose();
  const { cardNumber, error } = useAppSelector(({ GiftCardReducer }) => GiftCardReducer);
  const [isAdding, during] = useBusy();
  useEffect(() => () => void dispatch(clearDataGiftCardAdd()), [dispatch]);

  const add = async () => {
    Keyboard.dismiss();
    if (await during(dispatch(apiPostGiftCardAdd({ cardNumber })))) close();
  };

  return (
    <FormPage>
      <SampleCard />
      <GiftCardForm
        card={cardNumber}
        error={error}
        onValueChange={(prop, text) => dispatch(setStateGiftCard({ prop, value: setCardNumberSpaces(text) }))}
      />
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.addCard')}
        loading={isAdding}
        onPress={() => void add()}
      />
    </FormPage>
  );
}

const CARD_WIDTH = Style.DEVICE_WIDTH / 1.8;

const styles = StyleSheet.create({
  card: {
    width: CARD_WIDTH,
    height: CARD_WIDTH / 1.6,
    alignSelf: 'center',
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    marginVertical: Style.PADDING3,
    padding: Style.PADDING_LESS8,
    borderWidth: 1,
    borderColor: TextColors.quiet,
    borderRadius: 10,
  },
  button: { marginTop: Style.PADDING },
});
