export { Glyph } from './Glyph';
export { getAsset, getIcon } from './glyphs';
export { GlyphMaps, type GlyphName } from './glyphSets';
export { localAssets } from './localAssets';
export { TintedImage } from './TintedImage';
