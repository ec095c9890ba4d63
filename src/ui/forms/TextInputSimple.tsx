import { Pressable, StyleSheet, TextInput, View } from 'react-native';
import { useScreenReaderMessage } from '@/app/router/useScreenReaderMessage';
import { VemoText } from '@/ui/kit/VemoText';
import { Forms, InputSize, Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';
import { EYE_WIDTH, PasswordEye } from './PasswordEye';
import { type TextFieldProps, useTextField } from './textField';

export type TextInputSimpleProps<Field extends string> = TextFieldProps<Field> & {
  /** Label above the field. */
  label?: string;
  /** Text inside the empty field. */
  placeholder?: string;
};

/** Text field with its label above and its error message below. With `multiline` it is a text area. */
export function TextInputSimple<Field extends string>({ label, placeholder, ...props }: TextInputSimpleProps<Field>) {
  const name = label?.trim() || placeholder;
  const { frame, message, errorId, ring, inputProps, press, eye } = useTextField(props, name);
  useScreenReaderMessage(message);
  const { borderColor = Colors.black, textColor = Colors.primary, editable = true } = props;
  const colorOr = (locked: string) => {
    if (message !== undefined) return Colors.redError;
    return editable ? borderColor : locked;
  };

  return (
    <Pressable
      accessible={false}
      onPress={press}
      ref={frame}
      style={[Forms.widthFull, props.containerStyle]}
      tabIndex={-1}
    >
      {label === undefined ? null : (
        <VemoText aria-hidden color={colorOr(TextColors.quiet)} styles={styles.label}>
          {label}
        </VemoText>
      )}
      <View>
        <TextInput
          {...inputProps}
          placeholder={placeholder}
          placeholderTextColor={TextColors.quiet}
          style={[
            Forms.inputLayoutTextSimple,
            props.multiline && styles.area,
            eye && styles.besideEye,
            !editable && styles.locked,
            { borderColor: colorOr(Colors.grayInputBorder) },
            props.style,
            { color: textColor },
            ring,
          ]}
        />
        {eye && (
          <View style={styles.eye}>
            <PasswordEye {...eye} name={name} />
          </View>
        )}
      </View>
      <View style={message === undefined ? undefined : styles.error}>
        {message === undefined ? null : (
          <VemoText id={errorId} styles={Forms.inputLayoutTextErrorSimple}>
            {message}
          </VemoText>
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  label: { marginBottom: Style.PADDING_LESS5 },
  area: { height: InputSize.INPUT_150, paddingVertical: Style.PADDING_LESS8, textAlignVertical: 'top' },
  locked: { backgroundColor: Colors.graySoft },
  besideEye: { paddingRight: EYE_WIDTH },
  eye: { position: 'absolute', top: 0, right: 0, bottom: InputSize.INPUT_LAYOUT_MARGIN_SIMPLE, width: EYE_WIDTH },
  error: { marginBottom: Style.PADDING },
});
