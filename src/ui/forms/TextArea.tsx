import { StyleSheet } from 'react-native';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { TextInputSimple, type TextInputSimpleProps } from './TextInputSimple';

/** Text area in the style of the other form fields. */
export const TextArea = <Field extends string>(props: TextInputSimpleProps<Field>) => (
  <TextInputSimple
    {...props}
    borderColor={TextColors.quiet}
    containerStyle={styles.box}
    multiline
    style={styles.text}
  />
);

const styles = StyleSheet.create({
  // Space above the field: `TextInputSimple` has none.
  box: { marginTop: Style.PADDING_LESS8 },
  text: { paddingHorizontal: 10 },
});
