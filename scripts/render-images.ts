/**
 * Renders the app's images from their SVG sources, for the screen densities that they need:
 * `npx tsx scripts/render-images.ts [part of a name]`. `name.svg` becomes `name.png`, `name.jpg.svg` becomes `name.jpg`.
 */
import { mkdir, readdir } from 'node:fs/promises';
import { join, parse } from 'node:path';
import sharp from 'sharp';

const assets = join(__dirname, '../src/resources/assets');
/** Image folders, and the densities that each needs. */
const folders = { icons: [1, 2, 3], images: [1, 2, 3], app: [1] };
const SVG_UNITS_PER_INCH = 72;

const getDensitySuffix = (scale: number): string => (scale === 1 ? '' : `@${scale}x`);

async function render(folder: string, source: string, scale: number): Promise<void> {
  const { name, ext } = parse(parse(source).name);
  const image = sharp(join(assets, 'sources', folder, source), { density: SVG_UNITS_PER_INCH * scale });
  const output = ext
    ? image.flatten({ background: 'white' }).jpeg({ quality: 72, mozjpeg: true })
    : image.png({ palette: true, quality: 95, dither: 0, effort: 10, compressionLevel: 9 });
  await output.toFile(join(assets, folder, `${name}${getDensitySuffix(scale)}${ext || '.png'}`));
}

async function renderAll(namePart: string): Promise<void> {
  for (const [folder, scales] of Object.entries(folders)) {
    await mkdir(join(assets, folder), { recursive: true });
    const sources = (await readdir(join(assets, 'sources', folder))).filter((source) => source.includes(namePart));
    await Promise.all(sources.flatMap((source) => scales.map((scale) => render(folder, source, scale))));
  }
}

void renderAll(process.argv[2] ?? '');
