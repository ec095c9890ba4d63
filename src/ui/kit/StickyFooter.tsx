import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type StickyFooterProps = {
  /** The page's own at both sides, so that the buttons are as wide as what stands above them. */
  margin?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Under a page that scrolls, always in reach: what something costs, and what can be done with it. */
export function StickyFooter({ margin = Style.PADDING_LESS0, style, children }: StickyFooterProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.band, { paddingHorizontal: margin, paddingBottom: Style.PADDING_LESS7 + bottom }, style]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    gap: 8,
    paddingTop: Style.PADDING_LESS5,
    backgroundColor: Colors.grayCart,
  },
});
