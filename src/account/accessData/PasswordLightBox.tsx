/*
 * Takes a password from the customer and leaves it in `CheckoutReducer` for the code that asked
 * for it. "Continue" checks the text, marks the light box as confirmed, starts to close it and
 * runs the callback. Any other way of closing unmounts it without that mark, and the cleanup then
 * empties the password.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import type { FormError } from '@/ui/forms/formError';
import { formPassword } from '@/ui/forms/rules/account.rules';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { LIGHT_BOX_CLOSE_SIZE, FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { LightBox } from '@/ui/kit/LightBox';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { useLightBoxFade } from '@/ui/kit/useLightBoxFade';

type PasswordLightBoxProps = {
  description?: string;
  /** Runs after "Continue", unless the password is too short. The typed password is in `CheckoutReducer.password`. */
  callBackSuccess?: () => void;
};

/**
 * Asks for the account's password. Clears the typed password if the customer closes the light box without "Continue".
 */
export function PasswordLightBox({
  description = strings('lightBox.messageUserPassword'),
  callBackSuccess,
}: PasswordLightBoxProps) {
  const dispatch = useAppDispatch();
  const { opacity, close } = useLightBoxFade();
  // Kept in the store and not in local state, because the callback gets no argument and the
  // password must outlive this component.
  const password = useAppSelector(({ CheckoutReducer }) => CheckoutReducer.password);
  const [error, setError] = useState<FormError[] | null>(null);
  // A ref, because its value must be up to date at once, without a new render: both a quick second
  // tap and the cleanup on unmount read it.
  const isConfirmed = useRef(false);

  // Does nothing on mount. The returned cleanup runs on unmount, so it covers every way of
  // closing. After "Continue" the password stays, and the code that uses it has to clear it.
  useEffect(
    () => () => {
      if (!isConfirmed.current) dispatch(setCheckoutState({ prop: 'password', value: '' }));
    },
    [dispatch],
  );

  const confirm = () => {
    Keyboard.dismiss();
    const errors = formPassword(password);
    // Also removes the message of an earlier attempt, since `errors` is null for a valid password.
    setError(errors);
    // The light box may still be on the screen while it fades out. Without the second condition,
    // another tap would run the callback twice.
    if (errors || isConfirmed.current) return;
    // Must be set before closing starts, or the cleanup could clear the password that the callback
    // needs.
    isConfirmed.current = true;
    close();
    // Runs right after closing has started, without waiting for the light box to unmount.
    callBackSuccess?.();
  };

  // The keyboard's return key just hides the keyboard; the button confirms.
  // `keyboardShouldPersistTaps` lets a tap reach the button while the keyboard is open. Without
  // it, the first tap would merely close the keyboard.
  return (
    <LightBox name={strings('title.introduceYourPassword')} opacity={opacity} style={styles.card}>
      <FloatingCloseButton inLightBox onPress={() => close()} />
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
      >
        <VemoText accessibilityRole="header" color={Colors.primary} fontWeight="600" size="h5" styles={styles.title}>
          {strings('title.introduceYourPassword')}
        </VemoText>
        <VemoText color={Colors.primaryText} styles={styles.description}>
          {description}
        </VemoText>
        <TextInputLayoutItem
          error={error}
          field="password"
          onSubmitting={Keyboard.dismiss}
          onValueChange={(prop, value) => dispatch(setCheckoutState({ prop, value }))}
          placeholder={strings('placeholder.password')}
          returnKey="done"
          secureTextEntry
          selectTextOnFocus
          value={password}
        />
        <VemoButton buttonStyle={styles.button} buttonText={strings('button.continue')} onPress={confirm} />
      </ScrollView>
    </LightBox>
  );
}

/**
 * The card takes five sixths of the device's width: 300 of 360. The title's right margin keeps it
 * clear of the close button, less the padding that the content already has.
 */
const styles = StyleSheet.create({
  card: { width: Style.DEVICE_WIDTH / 1.2, paddingVertical: Style.PADDING },
  // Inside the scroll view, which would cut off the border of the focused field.
  content: { paddingHorizontal: Style.PADDING },
  title: { marginRight: LIGHT_BOX_CLOSE_SIZE - Style.PADDING },
  description: { marginVertical: Style.PADDING_LESS5 },
  button: { marginTop: Style.PADDING },
});
