import { StyleSheet, View } from 'react-native';
import type { FormError } from '@/ui/forms/formError';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { useFieldChain } from '@/ui/forms/useFieldChain';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type CardDataFormProps = {
  /** The number. */
  card: string;
  cardLength: number;
  /** A number that the camera has read can't be changed. */
  isCardNumberFromScanning: boolean;
  password: string;
  pinRequired: boolean;
  error: readonly FormError[];
  onValueChange: (field: 'cardNumber' | 'password', text: string) => void;
};

/** The number of a card, and its PIN where it has one. */
export function CardDataForm({
  card,
  cardLength,
  isCardNumberFromScanning,
  password,
  pinRequired,
  error,
  onValueChange,
}: CardDataFormProps) {
  const chain = useFieldChain('cardNumber', ...(pinRequired ? (['password'] as const) : []));
  const field = { autoCapitalize: 'none', autoComplete: 'off', error } as const;
  return (
    <View style={styles.form}>
      <TextInputLayoutItem
        {...field}
        {...chain('cardNumber')}
        editable={!isCardNumberFromScanning}
        keyboardType="numeric"
        // Pasted, it may come with blanks between its groups.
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
