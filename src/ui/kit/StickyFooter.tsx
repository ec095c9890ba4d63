import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { useIsLowWindow } from './useIsLowWindow';

type StickyFooterProps = {
  /**
   * Horizontal padding in points. Pass the page's padding to align the footer with the page's content. Default:
   * `Style.PADDING_LESS0`.
   */
  paddingHorizontal?: number;
  /**
   * `true` if the page scrolls the footer in a low window, as `FormPage` does. The footer then keeps its height.
   * Default: false.
   */
  isInForm?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/**
 * Footer that stays visible below a scrolling page. In a low window it takes at most 45 % of the height, and scrolls,
 * unless `isInForm` is set.
 */
export function StickyFooter({
  paddingHorizontal = Style.PADDING_LESS0,
  isInForm = false,
  style,
  children,
}: StickyFooterProps) {
  const { bottom } = useSafeAreaInsets();
  const isLow = useIsLowWindow();
  return (
    <ScrollView
      alwaysBounceVertical={false}
      contentContainerStyle={[
        styles.content,
        { paddingHorizontal, paddingBottom: Style.PADDING_LESS7 + bottom },
        style,
      ]}
      keyboardShouldPersistTaps="handled"
      style={[styles.footer, isLow && !isInForm && styles.low]}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  footer: { flexGrow: 0, flexShrink: 0 },
  low: { maxHeight: '45%' },
  content: {
    gap: 8,
    paddingTop: Style.PADDING_LESS5,
    backgroundColor: Colors.grayCart,
  },
});
