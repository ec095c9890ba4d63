/*
 * Renders the inputs for a new card without keeping any card data itself. Values and errors come
 * in through `card`, and each edit is formatted and handed to `onChange`. The caller must store
 * the result and pass it back, since the inputs show only what `card` contains.
 */
import { Image, StyleSheet, View } from 'react-native';
import type { CheckoutState } from '@/checkout/checkout/checkout.state';
import { MaxDigits } from '@/checkout/checkout/checkout.rules';
import { localAssets } from '@/ui/assets';
import { CheckBoxItem } from '@/ui/forms/CheckBoxItem';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import { useFocusNextField } from '@/ui/forms/useFocusNextField';
import { useIsLargeText } from '@/ui/kit/useIsLargeText';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import { type CardField, formatCardField } from './cardFields.rules';

type CardFormProps = {
  /**
   * Only these fields are needed, but the whole checkout state fits too, which is what
   * `CardPicker` passes.
   */
  card: Pick<CheckoutState, CardField | 'cardDefault' | 'error'>;
  onChange: (field: CardField, text: string) => void;
  /** Called when the customer changes whether to save the card. */
  onSaveCardChange: (savesCard: boolean) => void;
};

/**
 * The logos are hidden from screen readers, so the label has to make sense without them.
 */
const AcceptedCards = () => (
  <View style={styles.accepted}>
    <VemoText color={TextColors.quiet} size="small">
      {strings('label.cardsAccepted')}
    </VemoText>
    <Image aria-hidden resizeMode="contain" source={localAssets.imgMasterCard} style={styles.brand} />
    <Image aria-hidden resizeMode="contain" source={localAssets.imgVisa} style={styles.brand} />
  </View>
);

/** Form for a new card. The typed data is only sent to the backend, and never saved on the device. */
export function CardForm({ card, onChange, onSaveCardChange }: CardFormProps) {
  const isLarge = useIsLargeText();
  // The names are in the order in which the fields are rendered. Keep both orders the same when
  // adding or moving a field.
  const chain = useFocusNextField('cardNumber', 'cardExpireDate', 'cardCVV');
  // Spread first in each input, so props written after it take precedence. All three fields share
  // one `error` object and are marked to be hidden in recordings.
  const getFieldProps = (field: CardField) => ({
    ...chain(field),
    error: card.error,
    value: card[field],
    occludeInRecording: true,
    // The formatter gets the stored value along with the typed text, so its result can depend on
    // what changed and not just on the new text.
    onValueChange: (name: CardField, typed: string) => onChange(name, formatCardField(name, card[name], typed)),
  });
  // With large text, the expiry date and the CVV are stacked instead of sharing a row.
  const part = isLarge ? undefined : styles.part;
  // The checkbox is controlled as well: a press reports the opposite of `cardDefault`, and the
  // tick changes when the new value comes back in `card`.
  return (
    <View style={styles.form}>
      <AcceptedCards />
      <TextInputLayoutItem
        {...getFieldProps('cardNumber')}
        autoComplete="cc-number"
        keyboardType="number-pad"
        maxLength={MaxDigits.CARD_NUMBER}
        name={strings('placeholder.card')}
        placeholder={strings('placeholder.cardNumber')}
      />
      <View style={isLarge ? undefined : styles.row}>
        <TextInputLayoutItem
          {...getFieldProps('cardExpireDate')}
          containerStyle={part}
          placeholder={strings('placeholder.cardExpireDate')}
        />
        <TextInputLayoutItem
          {...getFieldProps('cardCVV')}
          containerStyle={part}
          maxLength={MaxDigits.CVV_NUMBER}
          placeholder={strings('placeholder.cardCVV')}
        />
      </View>
      <CheckBoxItem
        onPress={() => onSaveCardChange(!card.cardDefault)}
        text={strings('checkout.saveThisCard')}
        value={card.cardDefault}
      />
      <VemoText color={TextColors.quiet} size="small" styles={styles.note}>
        {strings('checkout.messageAddNewCard')}
      </VemoText>
    </View>
  );
}

/**
 * `part` splits the width only inside `row`. In a column, `flex: 1` would act on the height, which
 * is why the form drops both styles together for large text.
 */
const styles = StyleSheet.create({
  form: { paddingBottom: Style.PADDING },
  accepted: { flexDirection: 'row', alignItems: 'center', gap: Style.PADDING_LESS5 },
  brand: { width: 30, height: 30 },
  row: { flexDirection: 'row', gap: Style.PADDING_LESS8 },
  part: { flex: 1, width: 'auto' },
  note: { marginTop: Style.PADDING_LESS3 },
});
