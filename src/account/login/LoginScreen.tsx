import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/app/router/scene';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { TextInputLayoutPickerItemPhone } from '@/ui/forms/TextInputLayoutPickerItemPhone';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import type { LoginParams } from '../scenes';
import { loginParamsOf } from './loginParamsOf';
import { apiPostLoginCustomerCheck, openLogin } from './login.actions';
import { LinkUnderText } from './LinkUnderText';
import { LoginHeader } from './LoginHeader';
import { isRemembered } from './login.rules';
import { type LoginState, setLoginState } from './login.state';

type Field = 'phone' | 'phoneCode' | 'username';

/** The first step: an e-mail or a phone, never both. */
function LoginForm({ onSubmit }: { onSubmit: () => void }) {
  const dispatch = useAppDispatch();
  const { username, phone, phoneCode, error, isLoading } = useAppSelector(({ LoginReducer }) => LoginReducer);
  const countries = useAppSelector(({ AppReducer }) => AppReducer.loginConfig?.dataPhoneAllowedCountries) ?? [];
  const change = (prop: Field, value: LoginState[Field]) => void dispatch(setLoginState({ prop, value }));
  const isFilled = username !== '' || (phone !== '' && phoneCode !== '');
  const submit = () => {
    if (!isFilled) return;
    Keyboard.dismiss();
    onSubmit();
  };
  return (
    <>
      <View style={styles.phone}>
        {countries.length > 0 && (
          <TextInputLayoutPickerItemPhone
            colorBorderLine={username === '' ? Colors.black : undefined}
            containerViewStyle={styles.country}
            data={countries}
            disabled={username !== ''}
            field="phoneCode"
            idSelect={phoneCode}
            // Holds the place of a label, so that both boxes stand side by side.
            label=" "
            name={strings('login.phoneCountry')}
            onChange={change}
          />
        )}
        <TextInputSimple
          autoComplete="tel-national"
          containerStyle={styles.number}
          editable={username === ''}
          error={error}
          field="phone"
          label={strings('placeholder.mobile')}
          occludeInRecording
          onSubmitting={submit}
          onValueChange={change}
          placeholder={strings('placeholderTextSimple.phone')}
          returnKey="next"
          textColor={Colors.neutralBlack}
          value={phone}
        />
      </View>
      <TextInputSimple
        editable={phone === ''}
        error={error}
        field="username"
        label={strings('placeholder.email')}
        onSubmitting={submit}
        onValueChange={change}
        placeholder={strings('placeholderTextSimple.email')}
        returnKey="next"
        textColor={Colors.neutralBlack}
        value={username}
      />
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.continue')}
        disabled={!isFilled}
        loading={isLoading}
        onPress={submit}
      />
    </>
  );
}

/** Asks who wants to log in. With a remembered customer it only leads on. */
export function LoginScreen(props: ScreenProps<LoginParams>) {
  const dispatch = useAppDispatch();
  const isPassedOver = useAppSelector(({ LoginRememberReducer }) => isRemembered(LoginRememberReducer));
  const canRegister = useAppSelector(({ AppReducer }) => AppReducer.enableRegister);
  const [params] = useState(() => loginParamsOf(props));

  // With a registration above it, the login begins when that is left.
  const isShown = useIsFocused();
  const hasBegun = useRef(false);
  useEffect(() => {
    if (!isShown || hasBegun.current) return;
    hasBegun.current = true;
    // A stack that is drawn for the first time, as this scene's is, takes a replacement only afterwards.
    queueMicrotask(() => dispatch(openLogin(params)));
  }, [dispatch, isShown, params]);

  if (isPassedOver) return null;
  return (
    <FormPage hasBar={!props.hideNavBar}>
      <LoginHeader text={strings('login.description')} title={strings('title.login')} />
      <LoginForm onSubmit={() => void dispatch(apiPostLoginCustomerCheck(params))} />
      {canRegister && (
        <LinkUnderText
          link={strings('login.dontHaveAccount2')}
          onPress={() => RouteManager.route(RouteManager.register, params)}
          text={strings('login.dontHaveAccount')}
        />
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  phone: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: Style.PADDING_LESS5,
    marginBottom: Style.PADDING_LESS5,
  },
  country: { width: 104 },
  number: { flex: 1 },
  button: { marginTop: Style.PADDING_LESS5 },
});
