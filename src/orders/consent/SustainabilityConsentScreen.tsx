import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { ButtonRow } from '@/ui/kit/ButtonRow';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { answerConsent } from './consent.actions';

const openPurchases = () => RouteManager.route(RouteManager.digitalTicket, { type: 'replace' });

/** Asks customers whether they want digital tickets only. */
export function SustainabilityConsentScreen() {
  const dispatch = useAppDispatch();
  const [isAnswered] = useState(useAppSelector(({ UserExtraInfoReducer }) => UserExtraInfoReducer.onlyDigitalTicket));
  const uri = useAppSelector(({ AppReducer }) => AppReducer.onlyDigitalTicketBackground);
  const { bottom } = useSafeAreaInsets();
  const isLarge = useIsLargeText();

  useEffect(() => {
    if (isAnswered) openPurchases();
  }, [isAnswered]);
  if (isAnswered) return null;

  const saveAnswer = (isWanted: boolean) => () => {
    dispatch(answerConsent(isWanted));
    openPurchases();
  };
  return (
    <View style={styles.page}>
      {uri ? <Image aria-hidden resizeMode="cover" source={{ uri }} style={styles.picture} /> : null}
      <ScrollView contentContainerStyle={styles.content}>
        <View style={[styles.text, { paddingBottom: Style.PADDING + bottom }]}>
          {/* For customers with large text, the long words of the title don't fit at size h2. */}
          <VemoText accessibilityRole="header" color={Colors.white} fontWeight="700" size={isLarge ? 'h5' : 'h2'}>
            {strings('sustainabilityConsent.title')}
          </VemoText>
          <VemoText color={Colors.white}>{strings('sustainabilityConsent.dispenseThePaper')}</VemoText>
          <ButtonRow>
            <VemoButton buttonText={strings('button.wantDigitalTicket')} onPress={saveAnswer(true)} />
            <VemoButton
              buttonColor={Colors.white}
              buttonText={strings('button.noThanks')}
              buttonTextColor={Colors.white}
              onPress={saveAnswer(false)}
              type="outlined"
            />
          </ButtonRow>
          <VemoText color={Colors.white} size="small">
            {strings('sustainabilityConsent.chooseDigitalTicket')}
          </VemoText>
        </View>
      </ScrollView>
    </View>
  );
}

// Dark enough to read white text on any image.
const SHADE = 'rgba(0, 0, 0, 0.6)';

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.greenTextShopPrimary },
  picture: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  content: { flexGrow: 1, justifyContent: 'flex-end' },
  text: {
    gap: Style.PADDING_LESS0,
    padding: Style.PADDING,
    backgroundColor: SHADE,
    boxShadow: `0 0 40px 40px ${SHADE}`,
  },
});
