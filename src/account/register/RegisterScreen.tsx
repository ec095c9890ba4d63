/*
 * Shows the registration form and ties its data to the time that the screen is open. Mounting runs
 * initRegisterForm and unmounting clears RegisterReducer. In between, inputs write each edit to
 * the store, and the button dispatches register, which validates and sends what it finds there.
 * The consents are a component of their own that shares the same state.
 */
import { useEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/app/router/scene';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { FormPage } from '@/ui/forms/FormPage';
import { TextInputLayoutDatePickerItem } from '@/ui/forms/TextInputLayoutDatePickerItem';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { WrongFieldsNote } from '@/ui/forms/WrongFieldsNote';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { InputSize, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { loginParamsOf } from '../login/loginParamsOf';
import { capitalizeFirstLetter } from '../login/login.rules';
import { LoginHeader } from '../login/LoginHeader';
import { PersonFields } from '../PersonFields';
import type { LoginParams } from '../scenes';
import { RegisterConsents } from './RegisterConsents';
import { initRegisterForm, register } from './register.actions';
import { selectFixedPostcode, selectFormPostcode } from './register.rules';
import { clearDataRegister, setRegisterState } from './register.state';

/**
 * Fields whose value is a string, so that one handler can store them all. The check boxes hold
 * booleans and dispatch setRegisterState themselves.
 */
type RegisterFieldName = 'birthDate' | 'email' | 'name' | 'password' | 'phone' | 'phoneCode' | 'postalCode' | 'surname';

/** Makes browsers offer to save the password. */
const formRole = { role: 'form' } as const;

/**
 * Selects the whole slice, so a component that uses it renders again after each edit.
 */
const useRegisterForm = () => useAppSelector(({ RegisterReducer }) => RegisterReducer);

function RegisterInputs() {
  const dispatch = useAppDispatch();
  const fields = useRegisterForm();
  // Comes from a selector instead of the typed field, because the postal code of a delivery zone
  // wins. With 38001 fixed and 35002 typed, 38001 is also what gets sent.
  const postalCode = useAppSelector(selectFormPostcode);
  const isPostcodeFixed = useAppSelector((state) => selectFixedPostcode(state) !== undefined);
  // Lists the inputs in the order in which the focus moves. A fixed postal code is read-only, so
  // it is left out and the password comes last. The birth date has a picker and isn't part of the
  // chain.
  const chain = useFocusNextField(
    'name',
    'surname',
    'email',
    'phone',
    'password',
    ...(isPostcodeFixed ? [] : ['postalCode']),
  );
  // Stores the text as typed. The actions trim names, phone, e-mail and postal code where they use
  // them.
  const change = (prop: RegisterFieldName, value: string) => void dispatch(setRegisterState({ prop, value }));
  return (
    <View {...formRole}>
      <PersonFields chain={chain} form={fields} onChange={change} />
      <TextInputLayoutDatePickerItem
        colorBorderLine={Colors.black}
        containerStyles={styles.date}
        error={fields.error}
        field="birthDate"
        label={`${strings('placeholder.birthDate')} *`}
        onValueChange={change}
        showIcon
        value={fields.birthDate}
      />
      <TextInputSimple
        {...chain('password')}
        autoComplete="new-password"
        error={fields.error}
        field="password"
        label={`${strings('placeholder.password')} *`}
        onValueChange={change}
        placeholder={strings('title.introduceYourPassword')}
        secureTextEntry
        selectTextOnFocus
        textColor={Colors.neutralBlack}
        value={fields.password}
      />
      <TextInputSimple
        {...chain('postalCode')}
        editable={!isPostcodeFixed}
        error={fields.error}
        field="postalCode"
        label={`${strings('placeholder.postalCode')} *`}
        occludeInRecording
        onValueChange={change}
        placeholder={strings('placeholderTextSimple.postalCode')}
        textColor={Colors.neutralBlack}
        value={postalCode}
      />
      <CheckBoxItem
        onPress={() => void dispatch(setRegisterState({ prop: 'checkBoxRemember', value: !fields.checkBoxRemember }))}
        text={capitalizeFirstLetter(strings('label.remember'))}
        textStyle={styles.remember}
        value={fields.checkBoxRemember}
      />
    </View>
  );
}

/** Form to create an account. */
export function RegisterScreen(props: ScreenProps<LoginParams>) {
  const dispatch = useAppDispatch();
  const { error, isLoading } = useRegisterForm();

  // Runs once per opening, because dispatch doesn't change. The reset inside initRegisterForm
  // comes before the postal code is filled in, so the known one survives.
  useEffect(() => {
    dispatch(initRegisterForm());
    return () => {
      Keyboard.dismiss();
      // Removes the typed data, including the password. It also changes the opening that
      // apiPostRegister compares: if the account is created after this, the app offers a login
      // instead of starting the session unasked.
      dispatch(clearDataRegister());
    };
  }, [dispatch]);

  // Passes on the parameters with which the login was opened, so that the app can continue there
  // after the registration. A press during a pending request has no effect, because register
  // checks isLoading.
  const submit = () => {
    Keyboard.dismiss();
    void dispatch(register(loginParamsOf(props)));
  };

  return (
    <FormPage>
      <LoginHeader
        text={strings('label.personalData')}
        title={strings('title.createVMAccount', { appName: strings('global.appName') })}
      />
      <RegisterInputs />
      <RegisterConsents />
      {error && <WrongFieldsNote style={styles.error} />}
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.register')}
        loading={isLoading}
        onPress={submit}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  date: { marginBottom: InputSize.INPUT_LAYOUT_MARGIN_SIMPLE },
  remember: { fontSize: Style.FONT_SIZE, color: Colors.primaryText },
  error: { marginTop: Style.PADDING },
  button: { marginTop: Style.PADDING },
});
