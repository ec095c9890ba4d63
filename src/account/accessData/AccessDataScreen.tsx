/*
 * Shows the profile form and the password section once a profile is in the store, and the load
 * status until then. Opening the screen resets the form and starts a load on focus. The password
 * section depends on the backend's method for changing a password and on the account's phone
 * number, whose check is asynchronous.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoadOnFocus } from '@/api/useLoadOnFocus';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { isValidPhoneIn } from '@/ui/forms/rules/phones';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { FormPage } from '@/ui/forms/FormPage';
import { PasswordRecoveryMethodType } from '../pinCode/pinCode.state';
import { AccessDataForm } from './AccessDataForm';
import { NewPasswordForm } from './NewPasswordForm';
import { apiGetCustomerInfo, clearLightBoxPassword, resetProfileForm } from './accessData.actions';

/** Returns true if the account has a valid phone number, and `undefined` until that has been checked. */
function useHasPhone() {
  // The account's phone, kept apart from `phone` and `phoneCode`, which the customer edits in the
  // form.
  const phone = useAppSelector(({ AccessDataReducer }) => AccessDataReducer.currentPhone);
  const country = useAppSelector(({ AccessDataReducer }) => AccessDataReducer.currentPhoneCode);
  const [hasPhone, setHasPhone] = useState<boolean>();
  // The check is asynchronous, so a slow answer for an old number could arrive after the answer
  // for a new one. The cleanup marks the old check as outdated, and its result is dropped.
  useEffect(() => {
    let isCurrent = true;
    void isValidPhoneIn(country, phone).then((isValid) => isCurrent && setHasPhone(isValid));
    return () => {
      isCurrent = false;
    };
  }, [country, phone]);
  return hasPhone;
}

function PasswordSection() {
  const config = useAppSelector(({ AppReducer }) => AppReducer.customerPasswordConfig);
  const hasPhone = useHasPhone();
  // False as well while there is no configuration. The section then depends on the phone number.
  const needsCurrent = config?.customer_password_method === PasswordRecoveryMethodType.CURRENT_PASSWORD;
  // With the current-password method, the form shows whatever the phone is. Otherwise a valid
  // phone shows the form, an invalid one shows the configured message, and `undefined` shows
  // neither, so the message doesn't flash up during the check.
  return (
    <View>
      <TitleMyAccount containerStyle={styles.title} title={strings('myAccount.changePasswordTitle')} />
      {(needsCurrent || hasPhone) && <NewPasswordForm needsCurrent={needsCurrent} />}
      {!needsCurrent && hasPhone === false && <VemoText color={Colors.primaryText}>{config?.phone_message}</VemoText>}
    </View>
  );
}

/**
 * Declared outside the component, so that the hook gets the same function at each render.
 */
const loadProfile = () => apiGetCustomerInfo();

/** Forms for the customer's profile and password. */
export function AccessDataScreen() {
  const dispatch = useAppDispatch();
  // An empty id means that no profile has been loaded. With an id, the forms stay on the screen
  // during a later load, even if it fails.
  const isLoaded = useAppSelector(({ AccessDataReducer }) => AccessDataReducer.id !== '');
  // Drops edits left from an earlier visit. On leaving, the password typed in the light box must
  // not stay in the store.
  useEffect(() => {
    dispatch(resetProfileForm());
    return () => void dispatch(clearLightBoxPassword());
  }, [dispatch]);
  const loading = useLoadOnFocus(loadProfile);

  // Must stay below the hooks, because React requires the same hooks at each render.
  if (!isLoaded) return <LoadStatus {...loading} />;
  return (
    <FormPage>
      <AccessDataForm />
      <View style={styles.line} />
      <PasswordSection />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  title: { width: '100%', marginBottom: Style.PADDING },
  line: { height: 1, marginVertical: Style.PADDING3, backgroundColor: Colors.grayLineSoft },
});
