/*
 * Collects a new password, its repetition and, if required, the current password, and starts the
 * change. The typed values live in `AccessDataReducer`, where the save action reads them, so
 * nothing is passed to it. Errors and progress come back through the same reducer.
 */
import { Keyboard, StyleSheet } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputSimple } from '@/ui/forms/TextInputSimple';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { savePassword } from './accessData.actions';
import { setAccessDataState } from './accessData.state';

/**
 * These names are also properties of the reducer's state: they serve both to read a value and to
 * store an edit.
 */
type PasswordFieldName = 'password' | 'passwordNew' | 'passwordNewRepeat';

/** Form for a new password. With `needsCurrent`, also asks for the current one. */
export function NewPasswordForm({ needsCurrent }: { needsCurrent: boolean }) {
  const dispatch = useAppDispatch();
  // Uses `errorPassword` and `isLoadingPassword`, separate from the profile form's `error` and
  // `isLoading`, so that neither form shows the other's errors or progress.
  const form = useAppSelector(({ AccessDataReducer }) => AccessDataReducer);
  // Lists the fields in display order. `password` is in the chain even when `needsCurrent` is
  // false and it has no input.
  const chain = useFocusNextField('password', 'passwordNew', 'passwordNewRepeat');
  // The text is masked, so a customer can't see where to correct it. Selecting it on focus makes
  // new typing replace the whole value.
  const secret = (field: PasswordFieldName) => ({
    ...chain(field),
    error: form.errorPassword,
    value: form[field],
    onValueChange: (prop: PasswordFieldName, value: string) => dispatch(setAccessDataState({ prop, value })),
    secureTextEntry: true,
    textColor: Colors.neutralBlack,
    selectTextOnFocus: true,
  });

  // Doesn't wait for the result, which reaches this form through the store.
  const save = () => {
    Keyboard.dismiss();
    void dispatch(savePassword());
  };

  return (
    <>
      {needsCurrent && (
        <TextInputSimple
          {...secret('password')}
          label={strings('placeholder.passwordCurrent')}
          placeholder={strings('title.introduceYourPassword')}
        />
      )}
      <TextInputSimple
        {...secret('passwordNew')}
        label={strings('placeholder.passwordNew')}
        placeholder={strings('placeholder.enterANewPassword')}
      />
      <TextInputSimple
        {...secret('passwordNewRepeat')}
        label={strings('placeholder.passwordNewRepeat')}
        placeholder={strings('placeholder.repeatNewPassword')}
      />
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('myAccount.changePasswordTitle')}
        loading={form.isLoadingPassword}
        onPress={save}
      />
    </>
  );
}

const styles = StyleSheet.create({ button: { marginTop: Style.PADDING_LESS8 } });
