import { StyleSheet } from 'react-native';
import { Glyph } from '@/ui/assets';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import type { MenuEntry } from './menu.rows';
import { MenuPicture } from './MenuPicture';

type MyAccountSectionHeaderProps = {
  entry: MenuEntry;
  /** Left out for an entry that leads on by itself. */
  isOpen?: boolean;
  onPress?: () => void;
};

/** One entry of the menu: a section's header, or a row that stands by itself. */
export const MyAccountSectionHeader = ({ entry, isOpen, onPress }: MyAccountSectionHeaderProps) => (
  <Touchable
    accessibilityRole="button"
    aria-expanded={isOpen}
    aria-label={entry.title}
    disabled={!onPress}
    onPress={onPress}
    style={styles.row}
  >
    <MenuPicture {...entry} />
    <VemoText color={TextColors.text} fontWeight="600" styles={styles.title}>
      {entry.title}
    </VemoText>
    {isOpen !== undefined && <Glyph color={TextColors.quiet} name={isOpen ? 'arrow-up' : 'arrow-down'} size={14} />}
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: Style.PADDING,
    paddingVertical: 6,
  },
  title: { flex: 1 },
});
