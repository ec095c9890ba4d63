import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLargeText } from '@/ui/kit/useLargeText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** What can be done with a purchase, always in reach: buttons that share the width. */
export function PurchaseBar({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  const isLarge = useLargeText();
  return (
    <View style={[styles.bar, !isLarge && styles.row, { paddingBottom: Style.PADDING_LESS7 + bottom }]}>
      {Children.map(children, (button) => button && <View style={!isLarge && styles.share}>{button}</View>)}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    gap: Style.PADDING_LESS7,
    paddingTop: Style.PADDING_LESS7,
    paddingHorizontal: Style.PADDING_LESS0,
    borderTopWidth: 1,
    borderTopColor: Colors.grayHeader,
    backgroundColor: Colors.white,
  },
  row: { flexDirection: 'row' },
  share: { flex: 1 },
});
