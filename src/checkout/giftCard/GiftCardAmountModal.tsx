/*
 * Renders a full-screen modal with one amount field and a button. The typed text lives in local
 * state and leaves only through `onPressButton`, unparsed, whether the customer presses the button
 * or submits from the keyboard. Checking the amount, paying and closing are up to the caller,
 * which reports back through `error`, `isLoading` and `visible`.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TextInputLayoutItem } from '@/ui/forms/TextInputLayoutItem';
import type { FieldErrors } from '@/ui/forms/fieldErrors';
import { KeyboardAvoidingArea } from '@/ui/kit/KeyboardAvoidingArea';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { VemoButton } from '@/ui/kit/VemoButton';
import { VemoModal } from '@/ui/kit/VemoModal';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type GiftCardAmountModalProps = {
  visible: boolean;
  error?: FieldErrors;
  isLoading: boolean;
  /**
   * `amount` is the raw text, such as '20,5', or '' if nothing was typed, so the caller must check
   * and parse it.
   */
  onPressButton: (amount: string) => void;
  onPressClose: () => void;
};

/** Asks which amount to pay with a gift card. Keeps the typed amount after closing. */
export function GiftCardAmountModal({ visible, error, isLoading, ...on }: GiftCardAmountModalProps) {
  // Held outside the modal's children, so the text survives `visible` turning false as long as
  // this component stays mounted.
  const [price, setPrice] = useState('');
  const accept = () => on.onPressButton(price);
  return (
    <VemoModal fullScreenModal isModalOpen={visible} onClose={on.onPressClose}>
      <View style={styles.veil}>
        <KeyboardAvoidingArea footerInset={0}>
          <ScrollView contentContainerStyle={styles.middle} keyboardShouldPersistTaps="handled">
            <View style={styles.box}>
              <FloatingCloseButton containerStyle={styles.close} imageStyle={styles.cross} onPress={on.onPressClose} />
              <VemoText color={Colors.black}>{strings('checkoutListGiftCard.modalGiftCard.message')}</VemoText>
              <TextInputLayoutItem
                autoCapitalize="none"
                error={error}
                field="price"
                keyboardType="decimal-pad"
                onSubmitting={accept}
                onValueChange={(_, text) => setPrice(text)}
                placeholder={strings('checkoutListGiftCard.placeholder')}
                returnKey="done"
                selectTextOnFocus
                value={price}
              />
              <VemoButton
                buttonText={strings('checkoutListGiftCard.modalGiftCard.button')}
                loading={isLoading}
                onPress={accept}
              />
            </View>
          </ScrollView>
        </KeyboardAvoidingArea>
      </View>
    </VemoModal>
  );
}

/**
 * With its padding of 10 on each side the cross takes 10 + 25 + 10 = 45, which fits in the box's
 * top padding of 2 * 25 = 50.
 */
const CROSS_SIZE = 25;

/**
 * `flexGrow` lets the content fill the scroll view, which centers the box, and still grow beyond
 * it and scroll when the keyboard leaves little room.
 */
const styles = StyleSheet.create({
  veil: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.45)' },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  box: {
    width: '85%',
    gap: Style.PADDING_LESS5,
    padding: Style.PADDING,
    paddingTop: 2 * CROSS_SIZE,
    borderRadius: 4,
    backgroundColor: Colors.white,
  },
  close: { padding: 10 },
  cross: { width: CROSS_SIZE, height: CROSS_SIZE },
});
