import { Glyph } from '@/ui/assets';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { TextColors } from '@/ui/theme/textColors';

type CleanFiltersButtonProps = { buttonText: string; onWipeFilters: () => void };

export const CleanFiltersButton = ({ buttonText, onWipeFilters }: CleanFiltersButtonProps) => (
  <VemoButton
    buttonText={buttonText}
    buttonTextColor={TextColors.quiet}
    fullWidth={false}
    iconLeft={<Glyph color={TextColors.quiet} name="close" size={12} />}
    iconLeftMargin={0.5}
    onPress={onWipeFilters}
    type={ButtonType.TEXT}
  />
);
