/*
 * Serves images that are drawn in code. A request path is cut down to an image name, a pattern or
 * a fixed path picks the drawing function, and Resvg turns the resulting SVG into PNG bytes. The
 * bytes stay in a map as long as the process runs, so later requests for the same name skip the
 * drawing. A name that yields no drawing passes the request on to the next handler.
 */
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { Hono } from 'hono';
import { makers } from '../catalog/attributes';
import { articles, menu } from '../catalog/articles';
import { shops } from '../places';
import { drawBarcode } from './barcode';
import { type BannerName, drawBanner, banners } from './banners';
import { drawBrochurePage } from './brochures';
import { drawCard } from './cards';
import { drawingsByPath, drawShopFront } from './drawings';
import { drawEmployee } from './employees';
import { placeShape } from './pieces';
import { drawPost } from './posts';
import { drawProduct } from './products';
import { drawQrCode } from './qr';

const rendered = new Map<string, Uint8Array<ArrayBuffer>>();

/**
 * With system fonts off, text is drawn from label.ttf alone, so the result does not depend on the
 * machine's fonts.
 */
const font = {
  loadSystemFonts: false,
  fontFiles: [join(__dirname, 'label.ttf')],
  defaultFontFamily: 'Fredoka',
};

/**
 * hasOwn rejects inherited names such as 'constructor', which the word pattern for banners would
 * let through.
 */
const isBanner = (name: string): name is BannerName => Object.hasOwn(banners, name);

/** Images whose names depend on the sample data, with the functions that draw them. */
const drawingsByPattern: readonly (readonly [
  name: RegExp,
  draw: (...parts: (string | undefined)[]) => string | undefined,
])[] = [
  [
    /^products\/(?:(\w+)\/)?(\d+)_(\d)\.jpg$/,
    (size, id, view) => {
      const article = articles.find((article) => article.id === id);
      return article && drawProduct(article.picture, makers[article.maker ?? 'velmarket'], Number(view), size);
    },
  ],
  [
    /^icons\/categories\/(\d+)\.png$/,
    (id) => {
      const category = menu.find((category) => category.id === id);
      return category && drawCategoryIcon(category.icon);
    },
  ],
  [
    /^(icons\/)?banners\/(es|en)\/(\w+)\.png$/,
    (strip, language, name = '') =>
      isBanner(name) ? drawBanner(name, language === 'en' ? 'en' : 'es', strip ? 'category' : 'home') : undefined,
  ],
  [/^blog\/(\w+)\.png$/, drawPost],
  [
    /^shops\/(\d+)\.png$/,
    (id) => {
      const shop = shops.find((shop) => shop.id === id);
      return shop && drawShopFront(shop.name.replace('Velmarket ', ''));
    },
  ],
  [/^brochures\/([a-z-]+)\/([a-z]+)(?:-(\d))?\.jpg$/, drawBrochurePage],
  [/^cards\/(\w+)\.png$/, drawCard],
  [/^employees\/(\d)\.png$/, drawEmployee],
  [/^barcodes\/(\d{13})\.png$/, drawBarcode],
  [/^qr\/([\w-]+)\/([^/]+)\.png$/, (family, id) => drawQrCode(`velmarket:${family}:${id}`)],
];

const drawCategoryIcon = (piece: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="160" height="160" viewBox="0 0 100 100" font-family="Fredoka" font-weight="600">${placeShape(piece, 50, 50, 92)}</svg>`;

function drawPicture(name: string): string | undefined {
  // The first matching pattern decides, even if its function returns undefined; drawingsByPath is
  // asked when none matches. Optional groups that took no part in the match arrive as undefined.
  for (const [pattern, draw] of drawingsByPattern) {
    const parts = pattern.exec(name);
    if (parts) return draw(...parts.slice(1));
  }
  return drawingsByPath.get(name)?.();
}

/** Image under `/media/`. It is drawn on the first request. */
export function renderPicture(name: string): Uint8Array<ArrayBuffer> | undefined {
  // Names without a drawing are not stored, so they are looked up again on the next request.
  const drawing = rendered.has(name) ? undefined : drawPicture(name);
  if (drawing !== undefined) rendered.set(name, new Uint8Array(new Resvg(drawing, { font }).render().asPng()));
  return rendered.get(name);
}

export const pictureRoutes = new Hono().get('/*', async (context, next) => {
  const picture = renderPicture(context.req.path.replace('/media/', ''));
  if (!picture) return next();
  // The bytes are PNG even when the requested name ends in .jpg.
  return context.body(picture, 200, { 'Content-Type': 'image/png', 'Cache-Control': 'max-age=3600' });
});
