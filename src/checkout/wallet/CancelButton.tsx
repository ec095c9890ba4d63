import { useClose } from '@/app/router/useClose';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { strings } from '@/ui/texts';
import { TextColors } from '@/ui/theme/textColors';

/** Closes the scene without changes. */
export const CancelButton = () => (
  <VemoButton
    buttonText={strings('wallet.cancel')}
    buttonTextColor={TextColors.quiet}
    centerText
    onPress={useClose()}
    type={ButtonType.TEXT}
  />
);
