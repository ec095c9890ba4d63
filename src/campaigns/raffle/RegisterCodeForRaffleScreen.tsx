import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '@/api/parser';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import type { RegisterCodeParams } from '../scenes';
import { RaffleCard } from './RaffleCard';
import { RaffleCodeForm } from './RaffleCodeForm';
import { RaffleConditionsFooter } from './RaffleConditionsFooter';
import { leaveRaffle } from './registerCode.actions';
import { clearResponsesRequest } from './registerCode.state';

/** What the customer can do with a code, or has done with it. */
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

/** Puts a scratch card into this week's raffle: one of the app's, or one that was scratched on paper. */
export function RegisterCodeForRaffleScreen({ code, associateToRaffleText }: RegisterCodeParams) {
  const dispatch = useAppDispatch();
  const close = useClose();
  const registered = useAppSelector(({ RegisterCodeReducer }) => RegisterCodeReducer.success?.registeredCode);

  useEffect(() => {
    // What was registered elsewhere says nothing here; a typed code stays.
    dispatch(clearResponsesRequest());
    return () => void dispatch(leaveRaffle());
  }, [dispatch]);

  return (
    // What was registered is read from the top of the page on.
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
