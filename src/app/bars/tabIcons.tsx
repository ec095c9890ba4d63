/*
 * Draws tab icons in three forms: a tinted image, a bordered round picture and a glyph.
 * `getTabIconColor` gives all three their color, so a shown tab is marked alike in each form.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Glyph, type GlyphName, TintedImage, localAssets } from '@/ui/assets';
import { TextColors } from '@/ui/theme/textColors';

const getTabIconColor = (isShown: boolean) => (isShown ? TextColors.accent : TextColors.text);

type ImageTabIconProps = { image: ImageSourcePropType; size: number; isShown: boolean };

export const ImageTabIcon = ({ image, size, isShown }: ImageTabIconProps) => (
  <TintedImage color={getTabIconColor(isShown)} size={size} source={image} />
);

/**
 * The picture keeps its own colors, so just the border tells whether the tab is shown.
 */
export const MascotTabIcon = ({ isShown }: { isShown: boolean }) => (
  <View style={[styles.circle, { borderColor: getTabIconColor(isShown) }]}>
    <Image source={localAssets.imgVemodon} style={styles.mascot} />
  </View>
);

type VectorTabIconProps = { name: GlyphName; isShown: boolean };

export const VectorTabIcon = ({ name, isShown }: VectorTabIconProps) => (
  <Glyph color={getTabIconColor(isShown)} name={name} size={25} />
);

/**
 * The border takes 2 on each side, which leaves 41 of 45 inside. The mascot is 42 wide, so
 * `overflow` has to cut it to the circle.
 */
const styles = StyleSheet.create({
  circle: {
    width: 45,
    height: 45,
    borderWidth: 2,
    borderRadius: 45 / 2,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  mascot: { width: 42, height: 42 },
});
