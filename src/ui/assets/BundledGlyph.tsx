import type { GlyphName } from './glyphSets';
import { getAsset } from './glyphs';
import { Tinted } from './Tinted';

type BundledGlyphProps = { name: GlyphName; size: number; color: string };

/** Icon that ships with the app. */
export const BundledGlyph = ({ name, ...props }: BundledGlyphProps) => <Tinted {...props} source={getAsset()[name]} />;
