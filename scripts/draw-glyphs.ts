/**
 * Copies the outlines of the app's glyphs out of the icon fonts, for the browser: `npx tsx scripts/draw-glyphs.ts`.
 * Run it again when a glyph is added to `src/ui/assets/glyphSets.ts`.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { parse, type PathCommand } from 'opentype.js';
import { codeOf } from '../src/platform/glyphs/codeOf';
import { glyphSets } from '../src/ui/assets/glyphSets';

const EM = 512;
const vendor = join(
  dirname(require.resolve('@expo/vector-icons/package.json')),
  'build/vendor/react-native-vector-icons',
);

const readFont = (font: string) => parse(new Uint8Array(readFileSync(join(vendor, `Fonts/${font}.ttf`))).buffer);

/** A path in whole numbers, each point given from the one before: half as long as the font's own. */
function compact(commands: readonly PathCommand[]): string {
  let [x, y] = [0, 0];
  const from = (...points: number[]) => points.map((value, i) => Math.round(value) - (i % 2 ? y : x)).join(' ');
  const steps = commands.map((command) => {
    if (command.type === 'Z') return 'z';
    const end = from(command.x, command.y);
    if (command.type === 'L' && end === '0 0') return '';
    const step =
      command.type === 'Q' ? `q${from(command.x1, command.y1)} ${end}` : `${command.type === 'M' ? 'm' : 'l'}${end}`;
    [x, y] = [Math.round(command.x), Math.round(command.y)];
    return step;
  });
  return steps.join('').replaceAll(' -', '-');
}

const outlines = Object.entries(glyphSets).map(([fontName, names]) => {
  const font = readFont(fontName);
  const scale = EM / font.unitsPerEm;
  const glyphMap = JSON.parse(readFileSync(join(vendor, `glyphmaps/${fontName}.json`), 'utf8'));
  const glyphs = names.map((name) => {
    const glyph = font.charToGlyph(codeOf(name, glyphMap));
    const path = compact(glyph.getPath(0, font.ascender * scale, EM).commands);
    return [name, { width: Math.round((glyph.advanceWidth ?? font.unitsPerEm) * scale), path }];
  });
  const height = Math.round((font.ascender - font.descender) * scale);
  return [fontName, { height, glyphs: Object.fromEntries(glyphs) }];
});

writeFileSync(
  join(__dirname, '../src/platform/glyphs/outlines.json'),
  `${JSON.stringify(Object.fromEntries(outlines), null, 2)}\n`,
);
