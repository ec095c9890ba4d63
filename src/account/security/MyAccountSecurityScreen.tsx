/*
 * Shows the login settings as switches whose values live in `SecurityReducer`, so a tap changes
 * only the store until the button dispatches `saveSecurity`. Mounting resets the form, then the
 * settings are loaded, and a load status stands in for the form until that has succeeded. Labels
 * and messages come from the configured texts through `SecurityHelper`. Two of the switches depend
 * on the device and the account: one needs a biometric sensor, the other a phone number.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { FormPage } from '@/ui/forms/FormPage';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { useWasLoaded } from '@/ui/kit/useWasLoaded';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { useBiometricSensor } from '../login/useBiometricLogin';
import { loadSecuritySettings, resetSecurityForm, saveSecurity } from './security.actions';
import { setSecurityState } from './security.state';
import { SecurityHelper } from './SecurityHelper';

type SwitchProps = {
  /**
   * Limited to the on/off fields of `SecurityReducer`, because a tap stores the negated value. A
   * new switch needs its field added here.
   */
  prop: 'fingerPrintActive' | 'rememberActiveSession' | 'twoStepVerification';
  label: string;
  /**
   * An empty text leaves out the line below the check box.
   */
  message: string;
};

/**
 * Keeps no state of its own: with `isOn` false, a tap stores true, and the selector then renders
 * the new value.
 */
function SecuritySwitch({ prop, label, message }: SwitchProps) {
  const dispatch = useAppDispatch();
  const isOn = useAppSelector(({ SecurityReducer }) => SecurityReducer[prop]);
  return (
    <View style={styles.switch}>
      <CheckBoxItem
        onPress={() => void dispatch(setSecurityState({ prop, value: !isOn }))}
        text={label}
        textStyle={styles.label}
        value={isOn}
      />
      {message ? (
        <VemoText color={TextColors.quiet} size="small" styles={styles.message}>
          {message}
        </VemoText>
      ) : null}
    </View>
  );
}

/** Settings for the login: what the device remembers, and whether the backend requires a second step. */
export function MyAccountSecurityScreen() {
  const dispatch = useAppDispatch();
  const texts = useAppSelector(({ SecurityReducer }) => SecurityReducer.dataInfoSecurity);
  // Held in the store and not in the component, so the button still shows a pending save after the
  // customer leaves and returns.
  const isSaving = useAppSelector(({ SecurityReducer }) => SecurityReducer.isLoadingPutCustomerSecurity);
  const hasPhone = useAppSelector(({ AccessDataReducer }) => AccessDataReducer.currentPhone !== '');
  const hasSensor = useBiometricSensor() !== undefined;
  // Stands before `useLoadOnFocus` because React runs a component's effects in the order of their
  // declaration; a later reset could wipe loaded values. React would take a returned function as
  // the cleanup, so this dispatch must not return one.
  useEffect(() => dispatch(resetSecurityForm()), [dispatch]);
  const loading = useLoadOnFocus(loadSecuritySettings);
  // Hooks belong above the early return below, since React needs the same hooks in the same order
  // on every render.
  const wasLoaded = useWasLoaded(loading);

  // An unknown setting would look as if it were off.
  if (!wasLoaded) return <LoadStatus {...loading} />;
  return (
    <FormPage>
      <TitleMyAccount containerStyle={styles.title} title={strings('title.security')} />
      <View style={styles.switches}>
        <SecuritySwitch
          label={SecurityHelper.getLabelRememberActiveSession(texts)}
          message={SecurityHelper.getMessageRememberActiveSession(texts)}
          prop="rememberActiveSession"
        />
        {hasSensor && (
          <SecuritySwitch
            label={SecurityHelper.getLabelFingerPrintActive(texts)}
            message={SecurityHelper.getMessageFingerPrintActive(texts)}
            prop="fingerPrintActive"
          />
        )}
        {hasPhone && (
          <SecuritySwitch
            label={SecurityHelper.getLabelTwoStepVerification(texts)}
            message={SecurityHelper.getMessageTwoStepVerification(texts)}
            prop="twoStepVerification"
          />
        )}
      </View>
      <VemoButton
        buttonText={strings('button.save')}
        loading={isSaving}
        onPress={() => void dispatch(saveSecurity())}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  title: { width: '100%', marginTop: Style.PADDING, marginBottom: Style.PADDING_LESS5 },
  // Moves the button to the bottom.
  switches: { flexGrow: 1, marginBottom: Style.PADDING },
  switch: { paddingVertical: Style.PADDING_LESS5, borderBottomWidth: 1, borderBottomColor: Colors.grayHeader },
  label: { fontSize: Style.FONT_SIZE },
  message: { marginLeft: 34 },
});
