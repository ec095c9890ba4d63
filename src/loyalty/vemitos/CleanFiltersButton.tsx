import { Glyph } from '@/ui/assets';
import { ButtonType, VemoButton } from '@/ui/kit/VemoButton';
import { Ink } from '@/ui/theme/ink';

type CleanFiltersButtonProps = { buttonText: string; onWipeFilters: () => void };

export const CleanFiltersButton = ({ buttonText, onWipeFilters }: CleanFiltersButtonProps) => (
  <VemoButton
    buttonText={buttonText}
    buttonTextColor={Ink.quiet}
    fullWidth={false}
    iconLeft={<Glyph color={Ink.quiet} name="close" size={12} />}
    iconLeftMargin={0.5}
    onPress={onWipeFilters}
    type={ButtonType.TEXT}
  />
);
