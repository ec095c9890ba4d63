import { Hono } from 'hono';
import sharp from 'sharp';
import { pickTranslation } from './catalog/articles';
import { operation } from './operation';
import { renderPicture } from './pictures';
import { brochures, countPages } from './pictures/brochures';
import { islands } from './places';

/** Lists brochures, with links to a simulated hosting service. */
export const brochureOperations = [
  operation('GET', 'publitas/brochures', { token: 'anonymous', versioned: false }, ({ store, language, origin }) => {
    const { key = 'gran-canaria' } = islands.find((island) => island.store === store) ?? {};
    return {
      brochures: brochures.map((brochure) => {
        const name = `${key}/${pickTranslation(brochure.id, language)}`;
        return {
          public_url: `${origin}/brochures/hosted/${name}`,
          title: pickTranslation(brochure.name, language),
          cover_url: `${origin}/media/brochures/${name}.jpg`,
        };
      }),
    };
  }),
];

/** Image paths of a brochure's pages, for a name such as "tenerife/semana". */
function getPageImagePaths(name: string): string[] {
  const brochure = brochures.find(({ id }) => id.split(' / ').includes(name.split('/')[1] ?? ''));
  if (!brochure || !renderPicture(`brochures/${name}.jpg`)) return [];
  return Array.from({ length: countPages(brochure) }, (_, at) => `brochures/${name}${at ? `-${at + 1}` : ''}.jpg`);
}

/** Creates a PDF file with one image per page. */
async function createPdf(pictures: readonly Uint8Array[]): Promise<Uint8Array<ArrayBuffer>> {
  const parts: Uint8Array[] = [Buffer.from('%PDF-1.4\n')];
  const offsets: number[] = [];
  const add = (dictionary: string, stream?: Buffer) => {
    offsets.push(parts.reduce((length, part) => length + part.length, 0));
    parts.push(Buffer.from(`${offsets.length} 0 obj\n${dictionary}\n`));
    if (stream) parts.push(Buffer.from('stream\n'), stream, Buffer.from('\nendstream\n'));
    parts.push(Buffer.from('endobj\n'));
  };
  const kids = pictures.map((_, at) => `${3 * at + 3} 0 R`).join(' ');
  add('<< /Type /Catalog /Pages 2 0 R >>');
  add(`<< /Type /Pages /Count ${pictures.length} /Kids [${kids}] >>`);
  for (const picture of pictures) {
    const { data, info } = await sharp(picture).jpeg().toBuffer({ resolveWithObject: true });
    const [width, height] = [595, Math.round((595 * info.height) / info.width)];
    const content = Buffer.from(`${width} 0 0 ${height} 0 0 cm /Picture Do`);
    const next = offsets.length + 2;
    add(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${width} ${height}] /Contents ${next} 0 R /Resources << /XObject << /Picture ${next + 1} 0 R >> >> >>`,
    );
    add(`<< /Length ${content.length} >>`, content);
    add(
      `<< /Type /XObject /Subtype /Image /Width ${info.width} /Height ${info.height} /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode /Length ${data.length} >>`,
      data,
    );
  }
  const start = parts.reduce((length, part) => length + part.length, 0);
  const table = offsets.map((place) => `${String(place).padStart(10, '0')} 00000 n \n`).join('');
  const size = offsets.length + 1;
  parts.push(
    Buffer.from(
      `xref\n0 ${size}\n0000000000 65535 f \n${table}trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`,
    ),
  );
  return new Uint8Array(Buffer.concat(parts));
}

/** PDF files under `/media/brochures/`. */
export const brochureFileRoutes = new Hono().get('/:island/:file{[a-z]+\\.pdf}', async (context, next) => {
  const { island, file } = context.req.param();
  const pictures = getPageImagePaths(`${island}/${file.replace('.pdf', '')}`).flatMap(
    (page) => renderPicture(page) ?? [],
  );
  if (pictures.length === 0) return next();
  return context.body(await createPdf(pictures), 200, { 'Content-Type': 'application/pdf' });
});

/** Web page that posts its URL to the app: a browser hides the URL of a frame from another origin. */
const createPageHtml = (content: string) => `<!doctype html>
<html lang="es">
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<title>Velmarket</title>
<style>
  body { margin: 0; background: #ddd; font: 17px/1.5 system-ui, sans-serif }
  p { padding: 24px; text-align: center }
  img { display: block; width: 100%; max-width: 720px; aspect-ratio: 360 / 510; margin: 0 auto 8px; background: #fff }
</style>
<script>parent.postMessage({ visited: location.href }, '*')</script>
${content}
</html>`;

const createBrochureHtml = (pages: readonly string[]) =>
  createPageHtml(
    pages
      .map((page, at) => `<img src="/media/${page}" alt="Página ${at + 1}" ${at ? 'loading="lazy"' : ''} />`)
      .join('\n'),
  );

/** Script of the brochure widget. Shows the pages side by side. */
const createSliderScript = (pages: readonly string[]) => `
const media = new URL('/media/', document.currentScript.src);
const home = new URL('../', document.currentScript.src);
document.body.style.margin = 0;
document.getElementById('tiendeo_container').innerHTML = \`
  <div tabindex="0" style="display: flex; overflow-x: auto; scroll-snap-type: x mandatory">
    \${${JSON.stringify(pages)}.map((page, at) => \`<img src="\${media}\${page}" alt="Página \${at + 1}"
      style="width: 100vw; aspect-ratio: 360 / 510; flex: none; scroll-snap-align: start">\`).join('')}
  </div>
  <p style="text-align: center; font: 17px system-ui"><a href="\${home}">Más folletos</a></p>\`;
`;

/** Simulated external sites: a brochure hosting service, a brochure widget and a PDF viewer. */
export const brochureSiteRoutes = new Hono()
  .get('/hosted/:island/:name', ({ html, req, notFound }) => {
    const pages = getPageImagePaths(`${req.param('island')}/${req.param('name')}`);
    return pages.length > 0 ? html(createBrochureHtml(pages)) : notFound();
  })
  .get('/widget/', ({ html }) => html(createPageHtml('<p>Folletos de todas las tiendas</p>')))
  .get('/widget/_integrations/slider.js', ({ body, req }) => {
    const city = req.query('city') ?? '';
    const island = islands.find(({ name, towns }) => name === city || towns.includes(city));
    return body(createSliderScript(island ? getPageImagePaths(`${island.key}/semana`) : []), 200, {
      'Content-Type': 'text/javascript',
    });
  })
  .get('/viewer/viewerng/viewer', ({ html, req }) => {
    const [, name = ''] = /\/media\/brochures\/(.+)\.pdf$/.exec(req.query('url') ?? '') ?? [];
    const pages = getPageImagePaths(name);
    return html(pages.length > 0 ? createBrochureHtml(pages) : createPageHtml('<p>No hay vista previa</p>'));
  });
