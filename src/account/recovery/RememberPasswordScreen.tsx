/*
 * Renders the form that asks for the address of a forgotten password. The address, the field
 * errors and the busy flag live in RememberPasswordReducer: edits go there through
 * setRememberPasswordState, and submit starts a thunk that reads the address back from the store.
 * The thunk also opens the next screen, so nothing here waits for its result.
 */
import { useEffect } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { FormPage } from '@/ui/forms/FormPage';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { Link } from '@/ui/kit/Link';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { LoginHeader } from '../login/LoginHeader';
import { requestRecoveryEmail } from './rememberPassword.actions';
import { setRememberPasswordState } from './rememberPassword.state';

/** Requests an e-mail for a forgotten password. */
export function RememberPasswordScreen() {
  const dispatch = useAppDispatch();
  const { email, error, isLoading } = useAppSelector(({ RememberPasswordReducer }) => RememberPasswordReducer);
  // Without this flag the link to the registration isn't rendered. The link replaces this screen
  // instead of stacking the registration on top of it.
  const canRegister = useAppSelector(({ AppReducer }) => AppReducer.enableRegister);

  // The effect only returns a cleanup, so the keyboard closes when the screen unmounts, not when
  // it opens.
  useEffect(() => () => Keyboard.dismiss(), []);

  // With an empty address, the done key only closes the keyboard, whereas the button still comes
  // here and leaves the answer to the validation in requestRecoveryEmail.
  const submit = () => {
    Keyboard.dismiss();
    void dispatch(requestRecoveryEmail());
  };

  return (
    <FormPage>
      <LoginHeader text={strings('rememberPassword.instructions')} title={strings('title.rememberPassword')} />
      <TextInputSimple
        error={error}
        field="email"
        label={strings('placeholder.email')}
        onSubmitting={email ? submit : Keyboard.dismiss}
        onValueChange={(prop, value) => void dispatch(setRememberPasswordState({ prop, value }))}
        placeholder={strings('placeholderTextSimple.email')}
        returnKey="done"
        textColor={Colors.neutralBlack}
        value={email}
      />
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.continue')}
        loading={isLoading}
        onPress={submit}
      />
      {canRegister && (
        <Link onPress={() => RouteManager.route(RouteManager.register, { type: 'replace' })} textStyle={styles.link}>
          {strings('title.createVMAccount', { appName: strings('global.appName') })}
        </Link>
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: Style.PADDING_LESS5 },
  link: { fontWeight: '700', color: Colors.primary, textDecorationLine: 'underline' },
});
