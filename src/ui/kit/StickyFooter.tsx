import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { useLowWindow } from './useLowWindow';

type StickyFooterProps = {
  /** The page's own at both sides, so that the buttons are as wide as what stands above them. */
  margin?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Stays below a page that scrolls. In a low window it takes less than half of the height, and scrolls, too. */
export function StickyFooter({ margin = Style.PADDING_LESS0, style, children }: StickyFooterProps) {
  const { bottom } = useSafeAreaInsets();
  const isLow = useLowWindow();
  return (
    <ScrollView
      alwaysBounceVertical={false}
      contentContainerStyle={[
        styles.content,
        { paddingHorizontal: margin, paddingBottom: Style.PADDING_LESS7 + bottom },
        style,
      ]}
      keyboardShouldPersistTaps="handled"
      style={[styles.footer, isLow && styles.low]}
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
