import { Keyboard, StyleSheet, View } from 'react-native';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';

type CodeFieldProps<Field extends string> = {
  field: Field;
  label: string;
  value: string;
  /** An applied code can't be edited, only removed. */
  isApplied: boolean;
  isLoading: boolean;
  onPress: () => void;
  onValueChange?: (field: Field, text: string) => void;
  occludeInRecording?: boolean;
};

/** Field for a code, such as a discount code, with a button that applies or removes it. */
export function CodeField<Field extends string>({ label, isApplied, isLoading, ...props }: CodeFieldProps<Field>) {
  const isLarge = useIsLargeText();
  const text = strings(isApplied ? 'button.remove' : 'button.validate');
  const submit = () => {
    Keyboard.dismiss();
    if (!isLoading) props.onPress();
  };
  return (
    <View style={isLarge ? styles.stacked : styles.row}>
      <TextInputLayoutItem
        autoCapitalize="none"
        containerStyle={!isLarge && styles.field}
        editable={!isApplied && !isLoading}
        field={props.field}
        occludeInRecording={props.occludeInRecording}
        onSubmitting={submit}
        onValueChange={props.onValueChange}
        placeholder={label}
        returnKey="done"
        style={styles.close}
        value={props.value}
      />
      <VemoButton
        accessibilityLabel={`${text}, ${label}`}
        buttonStyle={!isLarge && styles.beside}
        buttonText={text}
        fullWidth={isLarge}
        loading={isLoading}
        onPress={submit}
        type={ButtonType.OUTLINED}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'stretch', gap: 8 },
  stacked: { gap: 8 },
  field: { flex: 1, width: 'auto' },
  beside: { width: '33%' },
  // Leave no room for an error message above the field: it never has one.
  close: { marginTop: 0 },
});
