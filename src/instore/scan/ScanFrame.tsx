/*
 * Lays a shade over the camera image in four parts: a strip above, one on either side and one
 * below. The window between them has a border but no background, so whatever lies behind the frame
 * shows through. The frame fills its parent and scrolls if its content is taller than the screen.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

type ScanFrameProps = {
  /** True for a wide window, which suits barcodes. The window for QR codes is square. */
  isWide: boolean;
  /**
   * May be `false` or `null`, which leaves the window empty.
   */
  windowContent: ReactNode;
  /** Shown below the window. */
  children: ReactNode;
};

/** Darkens the camera image, except for a window where the customer holds the code. */
export function ScanFrame({ isWide, windowContent, children }: ScanFrameProps) {
  const { width } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  // Limits the window on broad screens and keeps its side even. A width of 390 gives 2 *
  // round(140.4) = 280, and a wide window is then at least 168 high. From a width of 420 the side
  // stays 302.
  const side = 2 * Math.round(Math.min(width, 420) * 0.36);
  return (
    <ScrollView contentContainerStyle={styles.page} style={StyleSheet.absoluteFill}>
      <View style={[styles.shade, styles.above]} />
      <View style={styles.row}>
        <View style={[styles.shade, styles.beside]} />
        <View style={[styles.window, { width: side, minHeight: isWide ? side * 0.6 : side }]}>{windowContent}</View>
        <View style={[styles.shade, styles.beside]} />
      </View>
      <View style={[styles.shade, styles.below, { paddingBottom: Style.PADDING + bottom }]}>{children}</View>
    </ScrollView>
  );
}

/**
 * Spare height goes to `above` and `below` in the ratio 1:2, so the window sits above the middle.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  shade: { backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  above: { flexGrow: 1, minHeight: Style.PADDING3 },
  row: { flexDirection: 'row' },
  beside: { flex: 1 },
  window: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: Style.PADDING_LESS8,
    padding: Style.PADDING_LESS8,
    borderWidth: 2,
    borderColor: Colors.white,
  },
  below: { flexGrow: 2, alignItems: 'center', gap: Style.PADDING, padding: Style.PADDING },
});
