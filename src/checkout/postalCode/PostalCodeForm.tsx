import { StyleSheet, View, type TextInputInstance } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { setTypedPostalCode } from './postalCode.actions';

const POSTAL_CODE_LENGTH = 5;

/** Focuses the field as soon as it appears. */
const focusInput = (input: TextInputInstance | null) => input?.focus();

type PostalCodeFormProps = { instructions: string; isBusy: boolean; onSubmit: () => void };

export function PostalCodeForm({ instructions, isBusy, onSubmit }: PostalCodeFormProps) {
  const dispatch = useAppDispatch();
  const postalCode = useAppSelector(({ PostalCodeReducer }) => PostalCodeReducer.postalCode);
  const error = useAppSelector(({ PostalCodeReducer }) => PostalCodeReducer.error);
  return (
    <View style={styles.form}>
      <VemoText center color={Colors.primaryText} size="small">
        {strings('title.welcome')}
      </VemoText>
      <VemoText accessibilityRole="header" center color={Colors.primary} fontWeight="700" size="h4">
        {strings('title.introduceYourPostalCode')}
      </VemoText>
      <VemoText center color={Colors.primaryText} styles={styles.instructions}>
        {instructions}
      </VemoText>
      <TextInputLayoutItem
        error={error}
        field="postalCode"
        maxLength={POSTAL_CODE_LENGTH}
        occludeInRecording
        onSubmitting={onSubmit}
        onValueChange={(_, text) => dispatch(setTypedPostalCode(text))}
        placeholder={strings('placeholder.postalCode')}
        reference={focusInput}
        returnKey="done"
        selectTextOnFocus
        textColor={Colors.primary}
        value={postalCode}
      />
      <VemoButton
        buttonStyle={styles.button}
        buttonText={strings('button.startShopping')}
        loading={isBusy}
        onPress={onSubmit}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { width: '100%', gap: Style.PADDING_LESS5 },
  // Leaves room for the field's error, which appears on the field's upper edge.
  instructions: { marginBottom: Style.PADDING_LESS3 },
  button: { marginTop: Style.PADDING_LESS6 },
});
