/*
 * Draws a line of the menu that either opens and closes a section or acts as an entry by itself.
 * It keeps no state: the parent passes `isOpen` and reacts to `onPress`.
 */
import { StyleSheet } from 'react-native';
import { Glyph } from '@/ui/assets';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { TextColors } from '@/ui/theme/textColors';
import type { MenuEntry } from './menu.rows';
import { MenuIcon } from './MenuIcon';

type MyAccountSectionHeaderProps = {
  /**
   * `undefined` and `false` differ: a closed section has an arrow that points down, an entry
   * without rows has no arrow.
   */
  entry: MenuEntry;
  /** Undefined for an entry without rows. */
  isOpen?: boolean;
  /**
   * Without it, the header is disabled.
   */
  onPress?: () => void;
};

/** Header of a section, or an entry of the menu outside of any section. */
export const MyAccountSectionHeader = ({ entry, isOpen, onPress }: MyAccountSectionHeaderProps) => (
  <Touchable
    accessibilityRole="button"
    aria-expanded={isOpen}
    aria-label={entry.title}
    disabled={!onPress}
    onPress={onPress}
    style={styles.row}
  >
    <MenuIcon {...entry} />
    <VemoText color={TextColors.text} fontWeight="600" styles={styles.title}>
      {entry.title}
    </VemoText>
    {isOpen !== undefined && <Glyph color={TextColors.quiet} name={isOpen ? 'arrow-up' : 'arrow-down'} size={14} />}
  </Touchable>
);

/**
 * The title takes the remaining width, which pushes the arrow to the far edge.
 */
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
