export { Glyph } from './Glyph';
export { getAsset, getAssets, getIcon } from './glyphs';
export { GlyphMaps, type GlyphName } from './glyphSets';
export { localAssets } from './localAssets';
