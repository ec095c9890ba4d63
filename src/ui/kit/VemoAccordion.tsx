/*
 * Renders a pressable header with an arrow, and the content below it while `expanded` is true. A
 * press only reports to the caller through `onHeaderPress`; arrow, content and `aria-expanded`
 * change together once the new value comes back as a prop.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Glyph } from '@/ui/assets';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { Touchable } from './Touchable';
import { VemoSpacer } from './VemoSpacer';
import { VemoText } from './VemoText';

type VemoAccordionProps = {
  /**
   * `text` is also the header's label for screen readers. An empty `color` counts as none and
   * gives the primary color.
   */
  title: { text: string; color?: string };
  /** True if the content is shown. Default: false. */
  expanded?: boolean;
  onHeaderPress: () => void;
  iconColor?: string;
  /**
   * Unmounted while collapsed, so any state inside it is lost unless it is stored further up.
   */
  children?: ReactNode;
};

/** Section that expands below its title. The caller stores whether it is expanded. */
export const VemoAccordion = ({
  title,
  expanded = false,
  onHeaderPress,
  iconColor = Colors.primary,
  children,
}: VemoAccordionProps) => (
  <View style={styles.container}>
    <Touchable
      accessibilityRole="button"
      aria-expanded={expanded}
      aria-label={title.text}
      onPress={onHeaderPress}
      style={styles.header}
    >
      <View style={styles.arrow}>
        <Glyph color={iconColor} name={expanded ? 'arrow-down' : 'arrow-right'} size={Style.ICON_SIZE / 1.5} />
      </View>
      <VemoSpacer horizontal size={0.5} />
      <VemoText color={title.color || Colors.primary} fontWeight="600" size="h5" styles={styles.title}>
        {title.text}
      </VemoText>
    </Touchable>
    {expanded && <View style={styles.content}>{children}</View>}
  </View>
);

const styles = StyleSheet.create({
  container: { width: '100%', paddingBottom: 4 },
  header: { width: '100%', flexDirection: 'row', paddingVertical: 12 },
  arrow: { marginTop: Style.PADDING / 4 },
  title: { flex: 1 },
  content: { paddingVertical: 12, paddingLeft: 24, paddingRight: 12 },
});
