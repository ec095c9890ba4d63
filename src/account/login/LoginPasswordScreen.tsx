/*
 * Renders the second step of the login: who logs in, the password form, and the alternatives by
 * SMS code or biometrics. The parts defined here read the form from the store through small
 * selector hooks, and only the route's `params` are handed down, to go along with the requests.
 * Edits are dispatched to the store, and the requests report back through busy flags there, which
 * disable the competing controls. When the screen is left, its cleanup abandons the requests that
 * are still open.
 */
import { useEffect } from 'react';
import { Keyboard, StyleSheet, TextInput, View } from 'react-native';
import type { ScreenProps } from '@/app/router/scene';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { FormPage } from '@/ui/forms/FormPage';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { LabeledDivider } from '@/ui/kit/LabeledDivider';
import { Link } from '@/ui/kit/Link';
import { Loading } from '@/ui/kit/Loading';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { apiPostRememberPassword } from '../recovery/rememberPassword.actions';
import type { LoginParams } from '../scenes';
import { loginParamsOf } from './loginParamsOf';
import { abandonLoginRequests, apiPostLogin, apiPostLoginSms, switchAccount } from './login.actions';
import {
  capitalizeFirstLetter,
  getLoginEmail,
  toSentenceCase,
  hasRememberedLogin,
  getRememberedPassword,
} from './login.rules';
import { setLoginState } from './login.state';
import { LinkUnderText } from './LinkUnderText';
import { LoginHeader } from './LoginHeader';
import { useBiometricLogin } from './useBiometricLogin';

/**
 * Selects the whole slice, so a component that uses it renders again on each change of the form,
 * including each typed character.
 */
const useLoginForm = () => useAppSelector(({ LoginReducer }) => LoginReducer);
/**
 * The recovery e-mail has its busy flag in a separate reducer. A control that must wait for it has
 * to check this flag as well as those of the login form.
 */
const useIsRequestingRecoveryEmail = () =>
  useAppSelector(({ RememberPasswordReducer }) => RememberPasswordReducer.isLoading);
const useRememberedLogin = () => useAppSelector(({ LoginRememberReducer }) => LoginRememberReducer);

/** Makes browsers offer to save and fill in the password. */
const formRole = { role: 'form' } as const;

/**
 * Shows who logs in. The text field is for password managers. It is invisible, because it would cut off a long address.
 */
function UsernameLine() {
  const { username, phone } = useLoginForm();
  return (
    <View style={styles.identity}>
      <VemoText color={TextColors.quiet} size="small">
        {strings(username ? 'placeholder.email' : 'placeholder.mobile')}
      </VemoText>
      <VemoText color={Colors.primary} fontWeight="600">
        {username || phone}
      </VemoText>
      <TextInput
        aria-hidden
        autoComplete="username"
        editable={false}
        style={styles.identityField}
        tabIndex={-1}
        value={username || phone}
      />
    </View>
  );
}

/**
 * Link that requests an e-mail for a forgotten password. During the request, the link is invisible, but keeps its
 * space.
 */
function ForgottenPasswordLink({ params }: { params: LoginParams }) {
  const dispatch = useAppDispatch();
  const isRecovering = useIsRequestingRecoveryEmail();
  // A running SMS request disables the link too, but doesn't hide it: only the link's own request
  // replaces it with the spinner.
  const isAskingForSms = useLoginForm().isLoadingPostLoginSms;
  return (
    <View>
      <Link
        containerStyle={isRecovering && styles.hidden}
        disabled={isRecovering || isAskingForSms}
        onPress={() => void dispatch(apiPostRememberPassword(params))}
        textStyle={styles.link}
      >
        {strings('button.forgotPasswordLink')}
      </Link>
      {isRecovering && <Loading size="small" />}
    </View>
  );
}

/**
 * The button and the keyboard both go through `submit`. The keyboard can submit only once
 * something is typed, whereas the button stays enabled with an empty password, because pressing it
 * is what brings up the error about the length.
 */
function PasswordForm({ params }: { params: LoginParams }) {
  const dispatch = useAppDispatch();
  const { password, error, isLoading, checkBoxRemember } = useLoginForm();
  // A customer who is already remembered has nothing to choose, so the checkbox is left out.
  const isCustomerRemembered = useAppSelector(({ LoginRememberReducer }) => hasRememberedLogin(LoginRememberReducer));
  // Passes no password, so the one in the form counts. The biometric login below hands over the
  // remembered one as a second argument instead, which leaves the typed text untouched.
  const submit = () => {
    Keyboard.dismiss();
    void dispatch(apiPostLogin(params));
  };
  return (
    <>
      <TextInputSimple
        error={error}
        field="password"
        label={strings('placeholder.password')}
        onSubmitting={password ? submit : undefined}
        onValueChange={(prop, value) => void dispatch(setLoginState({ prop, value }))}
        placeholder={strings('title.introduceYourPassword')}
        returnKey="done"
        secureTextEntry
        selectTextOnFocus
        textColor={Colors.neutralBlack}
        value={password}
      />
      {!isCustomerRemembered && (
        <CheckBoxItem
          onPress={() => void dispatch(setLoginState({ prop: 'checkBoxRemember', value: !checkBoxRemember }))}
          text={capitalizeFirstLetter(strings('label.remember'))}
          textStyle={styles.remember}
          value={checkBoxRemember}
        />
      )}
      <ForgottenPasswordLink params={params} />
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('title.login')}
        loading={isLoading}
        onPress={submit}
      />
    </>
  );
}

/** Ways to log in without typing the password. */
function OtherLoginMethods({ params }: { params: LoginParams }) {
  const dispatch = useAppDispatch();
  const login = useLoginForm();
  const remembered = useRememberedLogin();
  const isRecovering = useIsRequestingRecoveryEmail();
  const { sensor, prompt } = useBiometricLogin(
    getRememberedPassword(getLoginEmail(login), remembered),
    (password) => void dispatch(apiPostLogin(params, password)),
  );
  // `dataLoginCheck` can be absent, which counts as having no phone. With no sensor either,
  // nothing is rendered, so the divider never stands above an empty section.
  const hasPhone = login.dataLoginCheck?.security_info?.security_info_validated_phone;
  if (!hasPhone && !sensor) return null;
  return (
    <View style={styles.others}>
      <LabeledDivider>{strings('login.otherOption')}</LabeledDivider>
      {hasPhone && (
        <VemoButton
          buttonText={strings('button.requestSMSCode')}
          disabled={login.isLoading || isRecovering}
          loading={login.isLoadingPostLoginSms}
          onPress={() => void dispatch(apiPostLoginSms(params))}
          type={ButtonType.OUTLINED}
        />
      )}
      {sensor && (
        <VemoButton
          buttonText={strings(sensor === 'face' ? 'button.faceId' : 'button.fingerprint')}
          disabled={login.isLoading}
          onPress={prompt}
          type={ButtonType.OUTLINED}
        />
      )}
    </View>
  );
}

/** Second step of the login: the password, a code or a fingerprint. */
export function LoginPasswordScreen(props: ScreenProps<LoginParams>) {
  const dispatch = useAppDispatch();
  const params = loginParamsOf(props);
  const { username } = useLoginForm();
  // The effect does nothing on mounting; only its cleanup matters. Thanks to it, a customer who
  // leaves during a request and comes back can log in at once, although the first answer is still
  // outstanding.
  useEffect(() => () => dispatch(abandonLoginRequests()), [dispatch]);
  // The text at the bottom names the customer by the first of these that isn't empty: name, phone,
  // address. The title uses the name alone and otherwise asks for the password. If all three are
  // empty, nobody is remembered and the link for switching accounts is left out.
  const { nameRememberLogin: name, phoneRememberLogin: phone, usernameRememberLogin: email } = useRememberedLogin();
  // The name is missing until the profile has been loaded once.
  const remembered = name || phone || email;
  // `UsernameLine` and `PasswordForm` must stay in the same view with the form role: this is how a
  // password manager can pair the invisible username field with the password.
  return (
    <FormPage>
      <LoginHeader
        text={strings(username ? 'login.descriptionPasswordEmail' : 'login.descriptionPasswordPhone')}
        title={
          name
            ? strings('title.welcomeUserLogin', { name: toSentenceCase(name) })
            : strings('title.introduceYourPassword')
        }
      />
      <View {...formRole}>
        <UsernameLine />
        <PasswordForm params={params} />
      </View>
      <OtherLoginMethods params={params} />
      {remembered !== '' && (
        <LinkUnderText
          link={strings('label.clickHere')}
          onPress={() => dispatch(switchAccount(params))}
          text={`${strings('login.changeUser1', { value: remembered }).trim()} ${strings('login.changeUser2')}`}
        />
      )}
    </FormPage>
  );
}

/**
 * `identityField` lies over the visible lines without taking up space, and lets touches through to
 * them.
 */
const styles = StyleSheet.create({
  identity: { marginBottom: Style.PADDING },
  identityField: { ...StyleSheet.absoluteFill, opacity: 0, pointerEvents: 'none' },
  remember: { fontSize: Style.FONT_SIZE, color: Colors.primaryText },
  button: { marginTop: Style.PADDING_LESS5 },
  link: { fontWeight: '700', color: Colors.primary, textDecorationLine: 'underline' },
  hidden: { opacity: 0 },
  others: { marginTop: Style.PADDING, gap: Style.PADDING_LESS7 },
});
