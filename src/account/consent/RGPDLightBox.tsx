import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { useTextScale } from '@/platform/textScale';
import { LightBox } from '@/ui/kit/LightBox';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { ScrollAboveButtons } from '@/ui/kit/ScrollAboveButtons';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { PrivacyParams } from '../scenes';
import { checkShowModalPolitics } from '../session/extraInfo.actions';
import { openLegalPage } from './openLegalPage';
import { LightBoxRGPD, LinkLegalSeparator, getConsentQuestion } from './rgpd.rules';

/** Asks for one consent. The answer runs `callbackSuccess` or `callbackCancel`. */
export function RGPDLightBox({ typeRGPD, callbackSuccess, callbackCancel }: PrivacyParams) {
  const dispatch = useAppDispatch();
  const { opacity, close } = useLightBoxFade();
  const rgpdInfo = useAppSelector(({ AppReducer }) => AppReducer.rgpdInfo);
  const registerLegalUrl = useAppSelector(({ AppReducer }) => AppReducer.registerLegalUrl);
  // The buttons wrap if a large font size makes them too wide.
  const buttonStyle = { flex: 1, minWidth: 100 * useTextScale() };
  const question = getConsentQuestion(typeRGPD, { rgpdInfo, registerLegalUrl });

  // The privacy policy may have been accepted meanwhile, for example on another phone.
  const reopen = () =>
    typeRGPD === LightBoxRGPD.ACCEPT_POLITICS
      ? dispatch(checkShowModalPolitics())
      : RouteManager.route(RouteManager.lightBoxRGPD, { typeRGPD, callbackSuccess, callbackCancel });

  const buttons = (
    <View style={styles.buttons}>
      {question?.canReject && (
        <View style={buttonStyle}>
          <VemoButton
            buttonText={strings('button.rejection')}
            onPress={() => close(callbackCancel)}
            type={ButtonType.OUTLINED}
          />
        </View>
      )}
      <View style={buttonStyle}>
        <VemoButton buttonText={strings('button.accept')} disabled={!question} onPress={() => close(callbackSuccess)} />
      </View>
    </View>
  );
  return (
    <LightBox name={question?.title} opacity={opacity} overlayOpacity={0.6} style={styles.card}>
      <VemoText accessibilityRole="header" center color={Colors.primary} fontWeight="600" numberOfLines={3} size="h5">
        {question?.title}
      </VemoText>
      <ScrollAboveButtons buttons={buttons}>
        <LinkLegalBySeparator
          legalText={question?.text}
          onPressLink={() => dispatch(openLegalPage(question?.page ?? '', reopen))}
          separatorEnd={LinkLegalSeparator.END}
          separatorStart={LinkLegalSeparator.START}
        />
      </ScrollAboveButtons>
    </LightBox>
  );
}

const styles = StyleSheet.create({
  card: { width: Style.DEVICE_WIDTH / 1.2, minHeight: Style.DEVICE_HEIGHT / 2, padding: Style.PADDING },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: Style.PADDING_LESS8, marginTop: Style.PADDING_LESS5 },
});
