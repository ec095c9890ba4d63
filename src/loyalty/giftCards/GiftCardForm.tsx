import { Keyboard, View } from 'react-native';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import type { FieldErrors } from '@/ui/forms/fieldErrors';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';

type GiftCardFormProps = {
  /** Typed card number. */
  card: string;
  error?: FieldErrors;
  onValueChange: (field: 'cardNumber', text: string) => void;
};

/** Field for the number of a gift card. */
export const GiftCardForm = ({ card, error, onValueChange }: GiftCardFormProps) => (
  <View>
    <VemoText fontWeight="700">{strings('giftCard.titleCard')}</VemoText>
    <TextInputLayoutItem
      autoCapitalize="none"
      error={error}
      field="cardNumber"
      keyboardType="number-pad"
      name={strings('giftCard.titleCard')}
      onSubmitting={Keyboard.dismiss}
      onValueChange={onValueChange}
      placeholder={strings('placeholder.cardGift')}
      returnKey="done"
      value={card}
    />
  </View>
);
