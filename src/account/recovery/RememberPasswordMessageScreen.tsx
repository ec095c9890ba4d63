/*
 * Tells the customer that an e-mail was sent and, if there is a code id, logs in with the code
 * from it. The screen resets `RememberPasswordReducer` on mount, and `EmailCodeForm` keeps the
 * typed code and its errors there. Submitting goes through `apiPostLoginEmail` with the login
 * parameters of the route, so the pending state comes from `LoginReducer`. Requesting another code
 * is left to `ResendCodeLink`, which uses `PinCodeReducer`.
 */
import { useEffect } from 'react';
import { Image, Keyboard, StyleSheet } from 'react-native';
import type { Id } from '@/api/parser';
import type { ScreenProps } from '@/app/router/scene';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { FormPage } from '@/ui/forms/FormPage';
import { formPinCode } from '@/ui/forms/rules/account.rules';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { loginParamsOf } from '../login/loginParamsOf';
import { apiPostLoginEmail } from '../login/login.actions';
import { capitalizeFirstLetter, getLoginEmail } from '../login/login.rules';
import { ResendCodeLink } from '../pinCode/ResendCodeLink';
import type { LoginParams } from '../scenes';
import { clearDataRemember, setRememberPasswordState } from './rememberPassword.state';

type FormProps = { codeId: Id; params: LoginParams };

/**
 * A component of its own, so its hooks and the resend countdown exist just while there is a code
 * to enter.
 */
function EmailCodeForm({ codeId, params }: FormProps) {
  const dispatch = useAppDispatch();
  const { pincode, error } = useAppSelector(({ RememberPasswordReducer }) => RememberPasswordReducer);
  // The code is sent as part of the login request, so that request's flag drives the button and
  // blocks a second submit.
  const isSending = useAppSelector(({ LoginReducer }) => LoginReducer.isLoadingPostLoginEmail);
  const submit = () => {
    Keyboard.dismiss();
    const errors = formPinCode(pincode);
    // Written on each attempt, also without errors, so that an old message disappears once the
    // code is valid.
    dispatch(setRememberPasswordState({ prop: 'error', value: errors }));
    // The field stores the text as typed, because this code may contain letters and can't be
    // reduced to digits as in `CodePinScreen`. Blanks around it are cut off here: " ab12 " is sent
    // as "ab12". The check of `isSending` also covers the keyboard's key, which submits without
    // the button.
    if (!errors && !isSending) void dispatch(apiPostLoginEmail(params, { codeId, pincode: pincode.trim() }));
  };
  return (
    <>
      <TextInputSimple
        autoCapitalize="none"
        error={error}
        field="pincode"
        // Allows letters in the code.
        keyboardType="default"
        label={capitalizeFirstLetter(strings('label.enterCode'))}
        onSubmitting={submit}
        onValueChange={(prop, value) => void dispatch(setRememberPasswordState({ prop, value }))}
        placeholder={strings('pinCode.enterReceivedCode')}
        returnKey="next"
        textColor={Colors.neutralBlack}
        value={pincode}
      />
      <ResendCodeLink
        codeId={codeId}
        link={strings('pinCode.receivedYourSmsCode2')}
        question={strings('rememberPassword.receiveCode')}
      />
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.send')}
        loading={isSending}
        onPress={submit}
      />
    </>
  );
}

/**
 * Asks for the code in an e-mail, and logs the customer in with it. Without `codeId`, it only says that an e-mail was
 * sent.
 */
export function RememberPasswordMessageScreen({ codeId, ...props }: ScreenProps<LoginParams & { codeId?: Id }>) {
  const dispatch = useAppDispatch();
  // The address comes from the login form's state, not from the route parameters, so it follows
  // what `LoginReducer` holds.
  const email = useAppSelector(({ LoginReducer }) => getLoginEmail(LoginReducer));

  // Clears the code and error that an earlier visit may have left in the store. `void` makes the
  // effect return undefined; React would otherwise take the result of `dispatch` for a cleanup
  // function.
  useEffect(() => void dispatch(clearDataRemember()), [dispatch]);

  // An empty `codeId`, which `getCodeId` returns when the backend names no code, counts as
  // missing. The explicit null matters: with `&&`, the empty string itself would become a child of
  // the page, and React Native doesn't accept text outside a text component.
  return (
    <FormPage>
      <Image aria-hidden source={localAssets.imgLetter} style={styles.letter} />
      <VemoText accessibilityRole="header" center color={Colors.primary} fontWeight="700" size="h4">
        {strings('rememberPassword.title')}
      </VemoText>
      <VemoText center color={Colors.primaryText} styles={styles.message}>
        {`${strings('rememberPassword.message').trim()} `}
        <VemoText color={Colors.primary} fontWeight="700">
          {email}
        </VemoText>
        {strings('rememberPassword.message2')}
      </VemoText>
      {codeId ? <EmailCodeForm codeId={codeId} params={loginParamsOf(props)} /> : null}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  letter: { alignSelf: 'center', width: 88, height: 88, marginBottom: Style.PADDING_LESS5 },
  message: { marginVertical: Style.PADDING },
  button: { marginTop: Style.PADDING_LESS5 },
});
