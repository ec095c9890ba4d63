import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { Hono } from 'hono';
import { makers } from '../catalog/attributes';
import { articles, menu } from '../catalog/articles';
import { shops } from '../places';
import { barcodePicture } from './barcode';
import { type BannerName, bannerPicture, banners } from './banners';
import { brochurePicture } from './brochures';
import { cardPicture } from './cards';
import { drawings, shopPicture } from './drawings';
import { employeePicture } from './employees';
import { placeShape } from './pieces';
import { postPicture } from './posts';
import { productPicture } from './products';
import { qrPicture } from './qr';

const rendered = new Map<string, Uint8Array<ArrayBuffer>>();

const font = {
  loadSystemFonts: false,
  fontFiles: [join(__dirname, 'label.ttf')],
  defaultFontFamily: 'Fredoka',
};

const isBanner = (name: string): name is BannerName => Object.hasOwn(banners, name);

/** Images whose names depend on the sample data, with the functions that draw them. */
const families: readonly (readonly [name: RegExp, draw: (...parts: (string | undefined)[]) => string | undefined])[] = [
  [
    /^products\/(?:(\w+)\/)?(\d+)_(\d)\.jpg$/,
    (size, id, view) => {
      const article = articles.find((article) => article.id === id);
      return article && productPicture(article.picture, makers[article.maker ?? 'velmarket'], Number(view), size);
    },
  ],
  [
    /^icons\/categories\/(\d+)\.png$/,
    (id) => {
      const category = menu.find((category) => category.id === id);
      return category && icon(category.icon);
    },
  ],
  [
    /^(icons\/)?banners\/(es|en)\/(\w+)\.png$/,
    (strip, language, name = '') =>
      isBanner(name) ? bannerPicture(name, language === 'en' ? 'en' : 'es', strip ? 'category' : 'home') : undefined,
  ],
  [/^blog\/(\w+)\.png$/, postPicture],
  [
    /^shops\/(\d+)\.png$/,
    (id) => {
      const shop = shops.find((shop) => shop.id === id);
      return shop && shopPicture(shop.name.replace('Velmarket ', ''));
    },
  ],
  [/^brochures\/([a-z-]+)\/([a-z]+)(?:-(\d))?\.jpg$/, brochurePicture],
  [/^cards\/(\w+)\.png$/, cardPicture],
  [/^employees\/(\d)\.png$/, employeePicture],
  [/^barcodes\/(\d{13})\.png$/, barcodePicture],
  [/^qr\/([\w-]+)\/([^/]+)\.png$/, (family, id) => qrPicture(`velmarket:${family}:${id}`)],
];

const icon = (piece: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="160" height="160" viewBox="0 0 100 100" font-family="Fredoka" font-weight="600">${placeShape(piece, 50, 50, 92)}</svg>`;

function drawPicture(name: string): string | undefined {
  for (const [pattern, draw] of families) {
    const parts = pattern.exec(name);
    if (parts) return draw(...parts.slice(1));
  }
  return drawings.get(name)?.();
}

/** Image under `/media/`. It is drawn on the first request. */
export function renderPicture(name: string): Uint8Array<ArrayBuffer> | undefined {
  const drawing = rendered.has(name) ? undefined : drawPicture(name);
  if (drawing !== undefined) rendered.set(name, new Uint8Array(new Resvg(drawing, { font }).render().asPng()));
  return rendered.get(name);
}

export const pictureRoutes = new Hono().get('/*', async (context, next) => {
  const picture = renderPicture(context.req.path.replace('/media/', ''));
  if (!picture) return next();
  return context.body(picture, 200, { 'Content-Type': 'image/png', 'Cache-Control': 'max-age=3600' });
});
