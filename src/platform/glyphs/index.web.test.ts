/*
 * Runs one test per font and draws its listed glyphs together, so a single rejected drawing fails
 * that font's test.
 */
import { GlyphMaps, glyphSets } from '@/ui/assets/glyphSets';
import { drawGlyph } from './index.web';

it.each(Object.values(GlyphMaps))('has the outlines of all glyphs that the app takes from %s', async (font) => {
  const drawn = await Promise.all(glyphSets[font].map((name) => drawGlyph(font, name, 20, 'white')));
  // Comparing the leftovers with an empty list makes a failure print them.
  expect(drawn.filter(({ uri }) => !uri?.startsWith('data:image/svg+xml,'))).toEqual([]);
});
