/*
 * Renders the first step of the login, where the customer enters an e-mail address or a phone
 * number. The fields write to the login state in the store, and submitting dispatches the check of
 * the customer with the route's parameters. Once the screen is first in focus, an effect
 * dispatches `initLogin`, a single time per mounted screen. For a remembered customer the screen
 * stays empty, but the effect still runs and leads on to the password step.
 */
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
import { apiPostLoginCustomerCheck, initLogin } from './login.actions';
import { LinkUnderText } from './LinkUnderText';
import { LoginHeader } from './LoginHeader';
import { hasRememberedLogin } from './login.rules';
import { type LoginState, setLoginState } from './login.state';

type LoginFieldName = 'phone' | 'phoneCode' | 'username';

/** Form for an e-mail address or a phone number, never both. */
function LoginForm({ onSubmit }: { onSubmit: () => void }) {
  const dispatch = useAppDispatch();
  const { username, phone, phoneCode, error, isLoading } = useAppSelector(({ LoginReducer }) => LoginReducer);
  // Without a loaded configuration the list is empty, and the country picker is left out.
  const countries = useAppSelector(({ AppReducer }) => AppReducer.loginConfig?.dataPhoneAllowedCountries) ?? [];
  const change = (prop: LoginFieldName, value: LoginState[LoginFieldName]) =>
    void dispatch(setLoginState({ prop, value }));
  // An address is enough by itself, but a phone number also needs its country code: a `phone` of
  // `600111222` with an empty `phoneCode` doesn't count as filled.
  const isFilled = username !== '' || (phone !== '' && phoneCode !== '');
  const submit = () => {
    // The disabled button doesn't cover this case, since the keyboard of either text field calls
    // `submit` directly.
    if (!isFilled) return;
    Keyboard.dismiss();
    onSubmit();
  };
  // Each side locks the other: an address disables the number and the country picker, and a number
  // disables the address. To change sides, the customer has to empty the field first. A country
  // code alone locks nothing, so a preselected one doesn't block the address.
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
            // Reserves the height of a label, to align the field with the next one.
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

/** First step of the login. A remembered customer skips it. */
export function LoginScreen(props: ScreenProps<LoginParams>) {
  const dispatch = useAppDispatch();
  const isSkipped = useAppSelector(({ LoginRememberReducer }) => hasRememberedLogin(LoginRememberReducer));
  const canRegister = useAppSelector(({ AppReducer }) => AppReducer.enableRegister);
  // Computed once, so the object stays the same across renders. A new one each time would make the
  // effect below run again on each render.
  const [params] = useState(() => loginParamsOf(props));

  // A registration can cover this screen. Then the login starts when the registration is closed.
  const isShown = useIsFocused();
  // Returning from the registration makes `isShown` true a second time. Without this flag, that
  // would start the login again while the customer is in the middle of it.
  const hasOpened = useRef(false);
  useEffect(() => {
    // While the screen is covered, this returns before the flag is set, so the effect can still do
    // its work when the focus arrives.
    if (!isShown || hasOpened.current) return;
    hasOpened.current = true;
    // The navigation stack ignores a `replace` during its first render: wait until the stack is rendered.
    queueMicrotask(() => dispatch(initLogin(params)));
  }, [dispatch, isShown, params]);

  // Must come after the hooks: React needs them in the same order on each render, and the effect
  // has to run here too, as nothing else would lead away from the empty screen.
  if (isSkipped) return null;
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

/**
 * The picker has a fixed width and the number takes the rest of the row, or all of it if there is
 * no picker.
 */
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
