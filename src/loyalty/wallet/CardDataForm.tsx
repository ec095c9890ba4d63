/*
 * Renders controlled inputs: the values come in as props, and each edit goes out through
 * `onValueChange` with the field's name, so nothing is stored here. The number is cleaned on its
 * way out, while the PIN is passed on as typed.
 */
import { StyleSheet, View } from 'react-native';
import type { FormError } from '@/ui/forms/formError';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type CardDataFormProps = {
  /** Typed or scanned card number. */
  card: string;
  /**
   * Most characters kept of the number. Whitespace is removed before the cut: with a length of 8,
   * a pasted "1234 5678" becomes "12345678", whereas cutting first would lose the 8.
   */
  cardLength: number;
  /** A scanned number can't be edited. */
  isCardNumberFromScanning: boolean;
  password: string;
  pinRequired: boolean;
  error: readonly FormError[];
  onValueChange: (field: 'cardNumber' | 'password', text: string) => void;
};

/** Fields for a card's number, and for its PIN if it has one. */
export function CardDataForm({
  card,
  cardLength,
  isCardNumberFromScanning,
  password,
  pinRequired,
  error,
  onValueChange,
}: CardDataFormProps) {
  // The password joins the focus chain only when its input is rendered, so the chain never names a
  // field that isn't there.
  const chain = useFocusNextField('cardNumber', ...(pinRequired ? (['password'] as const) : []));
  // Both inputs get the full error list.
  const field = { autoCapitalize: 'none', autoComplete: 'off', error } as const;
  return (
    <View style={styles.form}>
      <TextInputLayoutItem
        {...field}
        {...chain('cardNumber')}
        editable={!isCardNumberFromScanning}
        keyboardType="numeric"
        // A pasted number may contain spaces.
        onValueChange={(name, text) => onValueChange(name, text.replaceAll(/\s/g, '').slice(0, cardLength))}
        placeholder={strings('wallet.cardNumber')}
        style={isCardNumberFromScanning && styles.locked}
        value={card}
      />
      {pinRequired && (
        <TextInputLayoutItem
          {...field}
          {...chain('password')}
          maxLength={4}
          onValueChange={onValueChange}
          placeholder={strings('wallet.cardPIN')}
          secureTextEntry
          selectTextOnFocus
          value={password}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: Style.PADDING_LESS5 },
  locked: { backgroundColor: Colors.grayHeader },
});
