/*
 * Lays out a label and a text field side by side, sharing the width about one to two; the caller
 * holds the text. The visible label is hidden from screen readers, because the field already
 * carries it as its name.
 */
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { Colors } from '@/ui/theme/colors';
import { TextColors } from '@/ui/theme/textColors';

type InputProps = {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
  secureTextEntry?: boolean;
};

/** Text field in one row with its label. */
export const Input = ({ label, ...input }: InputProps) => (
  <View style={styles.row}>
    <Text aria-hidden style={styles.label}>
      {label}
    </Text>
    <TextInput
      {...input}
      aria-label={label}
      autoCorrect={false}
      placeholderTextColor={TextColors.quiet}
      style={styles.text}
    />
  </View>
);

/**
 * Browsers give an input a default width. `minWidth: 0` lets the field shrink to its share of a
 * narrow row.
 */
const styles = StyleSheet.create({
  row: { width: '100%', height: 40, flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, paddingLeft: 20, fontSize: 18 },
  text: { flex: 2, minWidth: 0, paddingHorizontal: 5, fontSize: 18, lineHeight: 23, color: Colors.black },
});
