import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RouteManager } from '@/app/router/RouteManager';
import { type AppThunk, useAppDispatch, useAppSelector } from '@/app/store';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { LightBox } from '@/ui/kit/LightBox';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { ScrollAboveButtons } from '@/ui/kit/ScrollAboveButtons';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { ConsentModeParams } from '../scenes';
import { ConsentSettings } from './ConsentSettings';
import { acceptAllConsents, rejectOptionalConsents, saveConsentChoices } from './consentMode.actions';
import { openLegalPage } from './openLegalPage';
import { LinkLegalSeparator, RGPDInfoHelper } from './rgpd.rules';

const Title = ({ children }: { children: string }) => (
  <VemoText accessibilityRole="header" center color={Colors.primary} fontWeight="600" size="h5">
    {children}
  </VemoText>
);

type ConsentPromptProps = {
  onLink: (page: string) => void;
  onSetUp: () => void;
  onReject: () => void;
  onAccept: () => void;
};

function ConsentPrompt({ onLink, onSetUp, onReject, onAccept }: ConsentPromptProps) {
  const info = useAppSelector(({ AppReducer }) => AppReducer.rgpdInfo);
  const buttons = (
    <View style={styles.buttons}>
      <VemoButton buttonText={strings('button.setUp')} onPress={onSetUp} type={ButtonType.OUTLINED} />
      <VemoButton buttonText={strings('button.rejection')} onPress={onReject} type={ButtonType.OUTLINED} />
      <VemoButton buttonText={strings('button.accept')} onPress={onAccept} />
    </View>
  );
  return (
    <>
      <Title>{RGPDInfoHelper.getRGPDModalTitle(info)}</Title>
      <ScrollAboveButtons buttons={buttons}>
        <LinkLegalBySeparator
          legalText={RGPDInfoHelper.getRGPDModalText(info)}
          onPressLink={() => onLink(RGPDInfoHelper.getRGPDModalUrl(info))}
          separatorEnd={LinkLegalSeparator.END}
          separatorStart={LinkLegalSeparator.START}
        />
      </ScrollAboveButtons>
    </>
  );
}

/** Asks which kinds of data processing the customer allows on this device. */
export function ConsentModeLightBox({ openOptions = false, hiddenClose = false, ...callbacks }: ConsentModeParams) {
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const { opacity, close } = useLightBoxFade();
  const [showsSettings, setShowsSettings] = useState(openOptions);
  const question = useAppSelector(({ AppReducer }) => RGPDInfoHelper.getRGPDModalTitle(AppReducer.rgpdInfo));

  // No consent counts before it is saved: keep the choices out of the Redux store.
  const [choices, setChoices] = useState(callbacks.choices ?? {});
  const { typeRGPD, callbackSuccess, callbackCancel } = callbacks;
  const reopen = () =>
    RouteManager.route(RouteManager.lightBoxConsentMode, { typeRGPD, callbackSuccess, callbackCancel, choices });
  const openLink = (page: string) => dispatch(openLegalPage(page, reopen));
  const closeWith = (answer: () => AppThunk, next?: () => void) => () => {
    dispatch(answer());
    close(next);
  };

  return (
    <LightBox
      isSheet
      name={showsSettings ? strings('consentModal.settings') : question}
      opacity={opacity}
      overlayOpacity={0.6}
      style={[styles.sheet, showsSettings && styles.whole, { paddingBottom: Style.PADDING + bottom }]}
    >
      {showsSettings ? (
        <>
          {!hiddenClose && <FloatingCloseButton inLightBox onPress={() => setShowsSettings(false)} />}
          <Title>{strings('consentModal.settings')}</Title>
          <ConsentSettings choices={choices} onChoose={setChoices} onLink={openLink} />
          <VemoButton
            buttonText={strings('button.saveSettings')}
            onPress={closeWith(() => saveConsentChoices(choices), callbackCancel)}
          />
        </>
      ) : (
        <ConsentPrompt
          onAccept={closeWith(acceptAllConsents, callbackSuccess)}
          onLink={openLink}
          onReject={closeWith(rejectOptionalConsents, callbackCancel)}
          onSetUp={() => setShowsSettings(true)}
        />
      )}
    </LightBox>
  );
}

const SHEET_HEIGHT = Style.DEVICE_HEIGHT / 1.6;

const styles = StyleSheet.create({
  sheet: {
    maxHeight: SHEET_HEIGHT,
    gap: Style.PADDING_LESS5,
    padding: Style.PADDING,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
  },
  whole: { height: SHEET_HEIGHT },
  buttons: { gap: Style.PADDING_LESS5, marginTop: Style.PADDING },
});
