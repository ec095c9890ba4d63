import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { StickyFooter } from '@/ui/kit/StickyFooter';
import { ButtonRow } from '@/ui/kit/ButtonRow';
import { Colors } from '@/ui/theme/colors';

/** Sticky footer with buttons, for screens about purchases. */
export const PurchaseFooter = ({ children }: { children: ReactNode }) => (
  <StickyFooter style={styles.bar}>
    <ButtonRow>{children}</ButtonRow>
  </StickyFooter>
);

const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, borderTopColor: Colors.grayHeader, backgroundColor: Colors.white },
});
