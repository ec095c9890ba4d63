import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { useTextScale } from '@/platform/textScale';
import { LinkLegalBySeparator } from '@/ui/kit/LinkLegalBySeparator';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { PrivacyParams } from '../scenes';
import { openLegalPage } from './openLegalPage';
import { LinkLegalSeparator, questionOf } from './rgpd.rules';
import { useFade } from '@/ui/kit/useFade';

const dialog = { role: 'dialog', 'aria-modal': true } as const;

/** Asks for one consent. What the answer does is the business of the screen that asks. */
export function RGPDLightBox({ typeRGPD, callbackSuccess, callbackCancel }: PrivacyParams) {
  const dispatch = useAppDispatch();
  const { opacity, close } = useFade();
  const rgpdInfo = useAppSelector(({ AppReducer }) => AppReducer.rgpdInfo);
  const registerLegalUrl = useAppSelector(({ AppReducer }) => AppReducer.registerLegalUrl);
  // Side by side while their words fit.
  const buttonStyle = { flex: 1, minWidth: 100 * useTextScale() };
  const question = questionOf(typeRGPD, { rgpdInfo, registerLegalUrl });

  const reopen = () => RouteManager.route(RouteManager.lightBoxRGPD, { typeRGPD, callbackSuccess, callbackCancel });

  return (
    <Animated.View {...dialog} aria-label={question?.title} style={[styles.backdrop, { opacity }]}>
      <View style={styles.card}>
        <VemoText accessibilityRole="header" center color={Colors.primary} fontWeight="600" numberOfLines={3} size="h5">
          {question?.title}
        </VemoText>
        <ScrollView style={styles.text}>
          <LinkLegalBySeparator
            legalText={question?.text}
            onPressLink={() => dispatch(openLegalPage(question?.page ?? '', reopen))}
            separatorEnd={LinkLegalSeparator.END}
            separatorStart={LinkLegalSeparator.START}
          />
        </ScrollView>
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
            <VemoButton
              buttonText={strings('button.accept')}
              disabled={!question}
              onPress={() => close(callbackSuccess)}
            />
          </View>
        </View>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  card: {
    width: Style.DEVICE_WIDTH / 1.2,
    minHeight: Style.DEVICE_HEIGHT / 2,
    maxHeight: '90%',
    padding: Style.PADDING,
    borderRadius: 10,
    backgroundColor: Colors.white,
  },
  text: { flexShrink: 1, marginVertical: Style.PADDING_LESS5 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: Style.PADDING_LESS8 },
});
