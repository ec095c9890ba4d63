/*
 * Puts a card's label and a remove button side by side. It has no state of its own: the parent
 * removes the card in `onRemove`, and reports progress through `isRemoving`.
 */
import { StyleSheet, View } from 'react-native';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';

type CardHeaderProps = {
  /** Last digits, like "*0123". */
  cardNumber: string;
  isRemoving: boolean;
  onRemove: () => void;
};

/** Header above a card, with a button to remove it from the account. */
export const CardHeader = ({ cardNumber, isRemoving, onRemove }: CardHeaderProps) => (
  <View style={styles.header}>
    <VemoText accessibilityRole="header" fontWeight="700" styles={styles.name}>
      {strings('label.card', { cardNumber })}
    </VemoText>
    <VemoButton
      buttonText={strings('button.remove')}
      buttonTextColor={TextColors.error}
      fullWidth={false}
      loading={isRemoving}
      onPress={onRemove}
      textSize="small"
      type={ButtonType.TEXT}
    />
  </View>
);

/**
 * The label takes the width that the button leaves, so a long one wraps instead of pushing the
 * button out of the row.
 */
const styles = StyleSheet.create({
  header: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1 },
});
