import { StyleSheet } from 'react-native';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { TextInputSimple, type TextInputSimpleProps } from './TextInputSimple';

/** A text area among the boxes of a form: it looks as they do. */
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
  // The other boxes leave room for their errors.
  box: { marginTop: Style.PADDING_LESS8 },
  text: { paddingHorizontal: 10 },
});
