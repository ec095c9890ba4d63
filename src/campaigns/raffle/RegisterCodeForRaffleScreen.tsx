import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '@/api/parser';
import { useClose } from '@/app/router/useClose';
import { useOwnChoice } from '@/app/router/useOwnData';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import type { RegisterCodeParams } from '../scenes';
import { apiGetAccumulatedParticipations } from '../scratches/scratches.actions';
import { RaffleCard } from './RaffleCard';
import { RaffleCodeForm } from './RaffleCodeForm';
import { RaffleConditionsFooter } from './RaffleConditionsFooter';
import { onRaffleFormClosed } from './registerCode.actions';
import { clearResponsesRequest, setCodeForm } from './registerCode.state';

/** Instructions, or the success message after a code has been registered. */
function Introduction({ code, registered }: { code: Id | undefined; registered: string | undefined }) {
  const raffleType = strings('anniversaryScratchesScreen.weeklyRaffleText');
  if (registered) {
    return (
      <VemoText color={TextColors.accent} fontWeight="600" size="h5">
        {strings('registerCodeForRaffle.successReegisterText', { code: registered })}
      </VemoText>
    );
  }
  if (code) return <VemoText>{strings('registerCodeForRaffle.withCodeParagraph1', { code, raffleType })}</VemoText>;
  return (
    <>
      <VemoText accessibilityRole="header" fontWeight="600" size="h5">
        {strings('registerCodeForRaffle.subtitle')}
      </VemoText>
      <VemoText>{strings('registerCodeForRaffle.paragraph1', { raffleType })}</VemoText>
    </>
  );
}

/** Enters a scratch card in this week's raffle: a digital one, or one on paper. */
export function RegisterCodeForRaffleScreen({ code, associateToRaffleText }: RegisterCodeParams) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const registered = useAppSelector(({ RegisterCodeReducer }) => RegisterCodeReducer.success?.registeredCode);
  const typed = useAppSelector(({ RegisterCodeReducer }) => RegisterCodeReducer.formCode);
  // The scene for scratch cards uses the same state, and clears it.
  useOwnChoice(typed, (value) => dispatch(setCodeForm({ prop: 'formCode', value })));

  useEffect(() => {
    // Clear earlier results, but keep the typed code.
    dispatch(clearResponsesRequest());
    // Without the customer's earlier cards, a code that was used before would count as registered now.
    void dispatch(apiGetAccumulatedParticipations());
    return () => void dispatch(onRaffleFormClosed());
  }, [dispatch]);

  return (
    // The new key scrolls back to the top after a success.
    <FormPage key={registered}>
      <View style={styles.page}>
        <Introduction code={code} registered={registered} />
        <RaffleCard />
        {!registered && <RaffleCodeForm associateToRaffleText={associateToRaffleText} codeFromParams={code} />}
        <RaffleConditionsFooter />
        {registered ? (
          <VemoButton
            buttonText={strings('registerCodeForRaffle.buttonOptions.backToParticipations')}
            onPress={close}
            type={ButtonType.OUTLINED}
          />
        ) : null}
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({ page: { gap: Style.PADDING, paddingVertical: Style.PADDING } });
