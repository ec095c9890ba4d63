import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BottomBand } from '@/ui/kit/BottomBand';
import { ButtonRow } from '@/ui/kit/ButtonRow';
import { Colors } from '@/ui/theme/colors';

/** What can be done with a purchase. */
export const PurchaseBar = ({ children }: { children: ReactNode }) => (
  <BottomBand style={styles.bar}>
    <ButtonRow>{children}</ButtonRow>
  </BottomBand>
);

const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, borderTopColor: Colors.grayHeader, backgroundColor: Colors.white },
});
