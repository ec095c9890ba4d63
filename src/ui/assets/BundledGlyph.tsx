/*
 * Looks up the icon's white image by its name and has `TintedImage` give it the color.
 */
import type { GlyphName } from './glyphSets';
import { getAsset } from './glyphs';
import { TintedImage } from './TintedImage';

type BundledGlyphProps = { name: GlyphName; size: number; color: string };

/** Icon that ships with the app. */
export const BundledGlyph = ({ name, ...props }: BundledGlyphProps) => (
  <TintedImage {...props} source={getAsset()[name]} />
);
