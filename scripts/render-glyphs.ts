/**
 * Renders icons of the icon fonts as white images for phones, and as SVG paths for the browser. Run it after a change of
 * `src/ui/assets/glyphSets.ts`: `npx tsx scripts/render-glyphs.ts`.
 */
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { type Font, type PathCommand, parse } from 'opentype.js';
import sharp from 'sharp';
import { getGlyphCharacter } from '../src/platform/glyphs/getGlyphCharacter';
import { bundledGlyphNames } from '../src/ui/assets/glyphSets';
import { type GlyphOutline, toSvg } from '../src/ui/assets/outline';

/**
 * Units per em of the outlines. Coordinates are rounded to whole units, so a smaller number would
 * make the shapes coarser.
 */
const EM = 512;
/** Size of the images in points. */
const SIZE = 24;
const densities = { '': 1, '@2x': 2, '@3x': 3 };

const iconFontsFolder = join(
  dirname(require.resolve('@expo/vector-icons/package.json')),
  'build/vendor/react-native-vector-icons',
);
const glyphTablesFolder = join(__dirname, '../src/ui/assets');
const glyphImagesFolder = join(__dirname, '../src/resources/assets/glyphs');

/** Returns an SVG path with relative coordinates in whole numbers. It is shorter than the font's own path. */
function compact(commands: readonly PathCommand[]): string {
  // The current point, already rounded. Steps are differences between rounded points, so rounding
  // errors don't add up: 10.4, 20.8 and 31.2 become steps of 10, 11 and 10.
  let [x, y] = [0, 0];
  const relative = (...points: number[]) => points.map((value, i) => Math.round(value) - (i % 2 ? y : x)).join(' ');
  const steps = commands.map((command) => {
    if (command.type === 'Z') return 'z';
    const end = relative(command.x, command.y);
    // A line that rounding has shrunk to nothing is left out, and the current point stays valid. A
    // move is kept even then, because it begins a new contour.
    if (command.type === 'L' && end === '0 0') return '';
    const step =
      command.type === 'Q'
        ? `q${relative(command.x1, command.y1)} ${end}`
        : `${command.type === 'M' ? 'm' : 'l'}${end}`;
    // Moves on only now, because both points of a curve are relative to the point where the curve
    // starts.
    [x, y] = [Math.round(command.x), Math.round(command.y)];
    return step;
  });
  return steps.join('').replaceAll(' -', '-');
}

function outlineOf(font: Font, character: string): GlyphOutline {
  const scale = EM / font.unitsPerEm;
  const glyph = font.charToGlyph(character);
  const width = Math.round((glyph.advanceWidth ?? font.unitsPerEm) * scale);
  const height = Math.round((font.ascender - font.descender) * scale);
  // SVG's y axis points down, so the baseline lies one ascender below the top. With 1024 units per
  // em, an ascender of 960 and a descender of -64, the scale is 0.5, the baseline 480 and the
  // height 512.
  const path = compact(glyph.getPath(0, font.ascender * scale, EM).commands);
  return { viewBox: `0 0 ${width} ${height}`, path };
}

/**
 * Puts the glyphs of the fonts into one list, so a name must be unique across fonts: it becomes a
 * file name and a key.
 */
const outlines = Object.entries(bundledGlyphNames).flatMap(([fontName, names]) => {
  const font = parse(new Uint8Array(readFileSync(join(iconFontsFolder, `Fonts/${fontName}.ttf`))).buffer);
  const glyphMap = JSON.parse(readFileSync(join(iconFontsFolder, `glyphmaps/${fontName}.json`), 'utf8'));
  return names.map((name) => [name, outlineOf(font, getGlyphCharacter(name, glyphMap))] as const);
});

async function renderImages() {
  // Empties the folder first, so that images of removed glyphs don't stay behind.
  rmSync(glyphImagesFolder, { recursive: true, force: true });
  mkdirSync(glyphImagesFolder, { recursive: true });
  const SVG_UNITS_PER_INCH = 72;
  for (const [name, outline] of outlines) {
    for (const [suffix, density] of Object.entries(densities)) {
      // At double density this is 72 × 24 × 2 / 512 = 6.75, which turns 512 units into 48 pixels.
      await sharp(Buffer.from(toSvg(outline)), { density: (SVG_UNITS_PER_INCH * SIZE * density) / EM })
        .png({ palette: true, effort: 10, compressionLevel: 9 })
        .toFile(join(glyphImagesFolder, `${name}${suffix}.png`));
    }
  }
}

const key = (name: string) => (/^\w+$/.test(name) ? name : `'${name}'`);
/**
 * The bundler finds images by literal paths, so each glyph needs its own require call.
 */
const rows = outlines.map(([name]) => `  ${key(name)}: require('@/resources/assets/glyphs/${name}.png'),\n`);
writeFileSync(
  join(glyphTablesFolder, 'glyphImages.ts'),
  `// Written by scripts/render-glyphs.ts.\nexport const glyphImages = {\n${rows.join('')}};\n`,
);

writeFileSync(
  join(glyphTablesFolder, 'glyphOutlines.json'),
  `${JSON.stringify(Object.fromEntries(outlines), null, 2)}\n`,
);

void renderImages();
