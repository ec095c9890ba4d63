import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useIsLargeText } from './useIsLargeText';

/** Row of buttons with equal widths. If the customer's text size is large, the buttons are below each other. */
export function ButtonRow({ children }: { children: ReactNode }) {
  const isLarge = useIsLargeText();
  return (
    <View style={[styles.row, isLarge && styles.stacked]}>
      {Children.map(children, (button) => button && <View style={!isLarge && styles.share}>{button}</View>)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  stacked: { flexDirection: 'column' },
  share: { flex: 1 },
});
