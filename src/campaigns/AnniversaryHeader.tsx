/*
 * Draws a band with two pictures stretched behind a round badge, and puts the caller's children
 * below the badge. The pictures are positioned absolutely, so they add nothing to the height,
 * which grows with the badge and the children. The caller's style comes last and wins over the
 * band's own.
 */
import type { ReactNode } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { localAssets } from '@/ui/assets';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** Header of the anniversary campaign: a scratch card with confetti. */
export const AnniversaryHeader = ({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.feast, style]}>
    <Image aria-hidden resizeMode="cover" source={localAssets.imgWinBackground} style={styles.ground} />
    <Image aria-hidden resizeMode="cover" source={localAssets.imgConfeti} style={styles.ground} />
    <View style={styles.medal}>
      <Image aria-hidden resizeMode="contain" source={localAssets.icScratchGreen} style={styles.picture} />
    </View>
    {children}
  </View>
);

/**
 * The medal measures 64 + 2 × 12 = 88, so a radius of 50 is more than half of it and gives a
 * circle.
 */
const styles = StyleSheet.create({
  feast: {
    minHeight: 120,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Style.PADDING_LESS5,
    padding: Style.PADDING_LESS8,
    overflow: 'hidden',
    backgroundColor: Colors.primary,
  },
  ground: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, width: '100%', height: '100%' },
  medal: { padding: 12, borderRadius: 50, backgroundColor: Colors.white },
  picture: { width: 64, height: 64 },
});
