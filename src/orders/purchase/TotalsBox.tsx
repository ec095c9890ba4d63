import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** Box below the products of a purchase, usually with amounts. */
export const TotalsBox = ({ children }: { children: ReactNode }) => <View style={styles.box}>{children}</View>;

const styles = StyleSheet.create({
  box: {
    gap: 8,
    // Overlaps the border of the last product.
    marginTop: -1,
    marginHorizontal: Style.PADDING_LESS0,
    paddingVertical: Style.PADDING_LESS0,
    borderTopWidth: 1,
    borderTopColor: Colors.grayHeader,
  },
});
