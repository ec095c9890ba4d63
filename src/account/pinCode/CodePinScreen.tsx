/*
 * Asks for a one-time code and gives it to the `send` function from the route parameters, so one
 * form serves different requests. The typed code and its errors live in `PinCodeReducer`, which is
 * reset on mount. Submitting validates the code, stores the errors, waits for `send` and closes
 * the screen if the result is true. `ResendCodeLink` handles a new code on its own and doesn't
 * touch the typed one.
 */
import { useEffect, useRef } from 'react';
import { Keyboard, StyleSheet, type TextInputInstance } from 'react-native';
import type { ScreenProps } from '@/app/router/scene';
import { useClose } from '@/app/router/useClose';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { formPinCode } from '@/ui/forms/rules/account.rules';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { useBusy } from '@/ui/kit/useBusy';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { FormPage } from '@/ui/forms/FormPage';
import { capitalizeFirstLetter } from '../login/login.rules';
import type { CodePinParams } from '../scenes';
import { extractCode, translationsByRecoveryPlatform } from './pinCode.rules';
import { RecoveryPlatformType, clearDataPinCode, setPinCodeDataState } from './pinCode.state';
import { ResendCodeLink } from './ResendCodeLink';

/** Form for a one-time code. Passes the code to `send`, and closes if that succeeds. */
export function CodePinScreen({ codeId, sentTo, recoveryPlatform, send }: ScreenProps<CodePinParams>) {
  const dispatch = useAppDispatch();
  // `pincode` is already reduced to at most six digits, because the field passes each input
  // through `extractCode`: a pasted "1234567" is stored and shown as "123456".
  const { pincode, error } = useAppSelector(({ PinCodeReducer }) => PinCodeReducer);
  const input = useRef<TextInputInstance>(null);
  const [isSending, during] = useBusy();
  const close = useClose();
  // Callers that name no platform get the texts for SMS.
  const platform = recoveryPlatform ?? RecoveryPlatformType.SMS;
  const texts = translationsByRecoveryPlatform[platform];

  // The reducer outlives the screen, so without the reset the form could open with the code or the
  // error of an earlier one.
  useEffect(() => {
    dispatch(clearDataPinCode());
    input.current?.focus();
  }, [dispatch]);

  const submit = async () => {
    Keyboard.dismiss();
    const errors = formPinCode(pincode);
    // Stored even when there are no errors, which removes the message of the previous attempt.
    dispatch(setPinCodeDataState({ prop: 'error', value: errors }));
    // The keyboard's "done" key submits too and bypasses the button, so the check for a pending
    // request is needed here.
    if (errors || isSending) return;
    // If `send` gives false, the form stays open and keeps the code for another attempt. `during`
    // wraps the promise to drive `isSending`, and so the button's loading state.
    if (await during(send({ codeId, pincode }))) close();
  };

  // The recipient is highlighted in the primary colour for e-mail alone; for SMS it is just bold.
  return (
    <FormPage hasBar={false}>
      <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="700" size="h4">
        {texts.title}
      </VemoText>
      <VemoText color={Colors.primaryText} styles={styles.paragraph}>
        {`${texts.paragraph.trim()} `}
        <VemoText color={platform === RecoveryPlatformType.EMAIL ? Colors.primary : undefined} fontWeight="700">
          {sentTo}
        </VemoText>
      </VemoText>
      <TextInputSimple
        error={error}
        field="pincode"
        label={capitalizeFirstLetter(texts.inputLabel)}
        onSubmitting={submit}
        onValueChange={(prop, text) => void dispatch(setPinCodeDataState({ prop, value: extractCode(text) }))}
        placeholder={strings('pinCode.enterReceivedCode')}
        reference={input}
        returnKey="done"
        selectTextOnFocus
        textColor={Colors.neutralBlack}
        value={pincode}
      />
      <ResendCodeLink codeId={codeId} link={strings('pinCode.receiveANewCode')} question={texts.recieveCode} />
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.continue')}
        loading={isSending}
        onPress={() => void submit()}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  paragraph: { marginTop: Style.PADDING_LESS5, marginBottom: Style.PADDING },
  button: { marginTop: Style.PADDING_LESS5 },
});
