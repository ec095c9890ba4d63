import type { GlyphName } from './glyphSets';
import { getAsset } from './glyphs';
import { Tinted } from './Tinted';

type OwnGlyphProps = { name: GlyphName; size: number; color: string };

/** A glyph that ships with the app. */
export const BundledGlyph = ({ name, ...look }: OwnGlyphProps) => <Tinted {...look} source={getAsset()[name]} />;
