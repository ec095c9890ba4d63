/*
 * Draws the outlined red button for deleting the account; the caller decides what a press does and
 * passes `isLoading` on while the deletion is running.
 */
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';

type DeleteAccountButtonProps = { onPress: () => void; isLoading?: boolean };

export const DeleteAccountButton = ({ onPress, isLoading }: DeleteAccountButtonProps) => (
  <VemoButton
    buttonColor={Colors.redError}
    buttonText={strings('title.deleteAccount')}
    buttonTextColor={Colors.redError}
    loading={isLoading}
    onPress={onPress}
    type={ButtonType.OUTLINED}
  />
);
