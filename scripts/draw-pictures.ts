/**
 * Renders the app's pictures from their SVG sources at one, two and three times their size:
 * `npx tsx scripts/draw-pictures.ts [part of a name]`. `name.svg` becomes `name.png`, `name.jpg.svg` becomes `name.jpg`.
 */
import { mkdir, readdir } from 'node:fs/promises';
import { join, parse } from 'node:path';
import sharp from 'sharp';

const assets = join(__dirname, '../src/resources/assets');
/** The picture folders, with the densities that each needs. */
const folders = { icons: [1, 2, 3], images: [1, 2, 3], app: [1] };
const SVG_UNITS_PER_INCH = 72;

const suffix = (scale: number): string => (scale === 1 ? '' : `@${scale}x`);

async function draw(folder: string, source: string, scale: number): Promise<void> {
  const { name, ext } = parse(parse(source).name);
  const drawing = sharp(join(assets, 'sources', folder, source), { density: SVG_UNITS_PER_INCH * scale });
  const picture = ext
    ? drawing.flatten({ background: 'white' }).jpeg({ quality: 72, mozjpeg: true })
    : drawing.png({ palette: true, quality: 95, dither: 0, effort: 10, compressionLevel: 9 });
  await picture.toFile(join(assets, folder, `${name}${suffix(scale)}${ext || '.png'}`));
}

async function drawAll(wanted: string): Promise<void> {
  for (const [folder, scales] of Object.entries(folders)) {
    await mkdir(join(assets, folder), { recursive: true });
    const sources = (await readdir(join(assets, 'sources', folder))).filter((source) => source.includes(wanted));
    await Promise.all(sources.flatMap((source) => scales.map((scale) => draw(folder, source, scale))));
  }
}

void drawAll(process.argv[2] ?? '');
