import { StyleSheet, View, type TextInputInstance } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { typePostalCode } from './postalCode.actions';

const LENGTH = 5;

/** The field is all that the screen is for. */
const focus = (input: TextInputInstance | null) => input?.focus();

type PostalCodeFormProps = { instructions: string; isBusy: boolean; onSubmit: () => void };

/** The question for the postal code. */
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
        maxLength={LENGTH}
        occludeInRecording
        onSubmitting={onSubmit}
        onValueChange={(_, text) => dispatch(typePostalCode(text))}
        placeholder={strings('placeholder.postalCode')}
        reference={focus}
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
  // The field's error lies over its upper edge.
  instructions: { marginBottom: Style.PADDING_LESS3 },
  button: { marginTop: Style.PADDING_LESS6 },
});
