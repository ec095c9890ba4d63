import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { isValidPhoneOf } from '@/ui/forms/rules/isValidPhoneOf';
import { Loading } from '@/ui/kit/Loading';
import { TitleMyAccount } from '@/ui/kit/TitleMyAccount';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { FormPage } from '../login/FormPage';
import { PasswordRecoveryMethodType } from '../pinCode/pinCode.state';
import { AccessDataForm } from './AccessDataForm';
import { NewPasswordForm } from './NewPasswordForm';
import { forgetCheckoutPassword, openProfile } from './accessData.actions';

/** Whether a code can reach the phone that the backend holds; `undefined` until that is known. */
function useHasPhone() {
  const phone = useAppSelector(({ AccessDataReducer }) => AccessDataReducer.currentPhone);
  const country = useAppSelector(({ AccessDataReducer }) => AccessDataReducer.currentPhoneCode);
  const [hasPhone, setHasPhone] = useState<boolean>();
  useEffect(() => {
    let isCurrent = true;
    void isValidPhoneOf(country, phone).then((isValid) => isCurrent && setHasPhone(isValid));
    return () => {
      isCurrent = false;
    };
  }, [country, phone]);
  return hasPhone;
}

function PasswordSection() {
  const config = useAppSelector(({ AppReducer }) => AppReducer.customerPasswordConfig);
  const hasPhone = useHasPhone();
  const needsCurrent = config?.customer_password_method === PasswordRecoveryMethodType.CURRENT_PASSWORD;
  return (
    <View>
      <TitleMyAccount containerStyle={styles.title} title={strings('myAccount.changePasswordTitle')} />
      {(needsCurrent || hasPhone) && <NewPasswordForm needsCurrent={needsCurrent} />}
      {!needsCurrent && hasPhone === false && <VemoText color={Colors.primaryText}>{config?.phone_message}</VemoText>}
    </View>
  );
}

const Retry = ({ onPress }: { onPress: () => void }) => (
  <View style={styles.retry}>
    <VemoText accessibilityRole="alert" center color={Colors.primaryText}>
      {strings('error.networkError')}
    </VemoText>
    <VemoButton buttonText={strings('button.retry')} onPress={onPress} />
  </View>
);

/** The customer's own data, and the password. */
export function AccessDataScreen() {
  const dispatch = useAppDispatch();
  const isLoaded = useAppSelector(({ AccessDataReducer }) => AccessDataReducer.id !== '');
  const [attempt, setAttempt] = useState(1);
  const [failed, setFailed] = useState(0);

  useEffect(() => {
    void dispatch(openProfile()).then((isDone) => setFailed(isDone ? 0 : attempt));
  }, [attempt, dispatch]);
  useEffect(() => () => void dispatch(forgetCheckoutPassword()), [dispatch]);

  if (!isLoaded) return failed === attempt ? <Retry onPress={() => setAttempt(attempt + 1)} /> : <Loading />;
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
  retry: { flex: 1, justifyContent: 'center', gap: Style.PADDING, padding: Style.PADDING },
});
