import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomBand } from '@/ui/kit/BottomBand';
import { useLargeText } from '@/ui/kit/useLargeText';
import { Colors } from '@/ui/theme/colors';

/** What can be done with a purchase: buttons that share the width. */
export function PurchaseBar({ children }: { children: ReactNode }) {
  const isLarge = useLargeText();
  return (
    <BottomBand style={[styles.bar, !isLarge && styles.row]}>
      {Children.map(children, (button) => button && <View style={!isLarge && styles.share}>{button}</View>)}
    </BottomBand>
  );
}

const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, borderTopColor: Colors.grayHeader, backgroundColor: Colors.white },
  row: { flexDirection: 'row' },
  share: { flex: 1 },
});
