/*
 * Defines the brochures and draws their pages as SVG. The articles of each brochure are filtered
 * from the catalogue once, when the module loads, while prices are looked up for the island's
 * store when a page is drawn. `drawBrochurePage` finds the island and the brochure, takes the
 * language from the id that was used, and draws either the cover or a grid of articles.
 */
import { type Article, articles, pickTranslation, getArticleName, getPrice } from '../catalog/articles';
import { makers } from '../catalog/attributes';
import type { BilingualText } from '../catalog/shelf';
import { formatEuros } from '../money';
import { islands } from '../places';
import { wrapText } from './banners';
import { basketful } from './drawings';
import { plainBottle, cheese, placeShape } from './pieces';

type Brochure = {
  /** Name in URLs, in each language. */
  id: BilingualText;
  /**
   * Wrapped in large letters on the cover, and on one line in the bar above the articles.
   */
  name: BilingualText;
  /**
   * Start of the cover gradient, and also the colour of the bar on the article pages.
   */
  from: string;
  to: string;
  /** SVG drawing of 200 by 200 units. */
  still: string;
  /**
   * The order decides the page and the tile of each article.
   */
  articles: readonly Article[];
};

/**
 * Depends on the English wording of the group name, including its capital letter: renaming the
 * group would empty the cheese brochure.
 */
const isGoatOrSheepCheese = ({ group }: Article) => group.name.includes('Goat and sheep');
/**
 * A plain number is a normal price; a price in any other form counts as an offer.
 */
const isOffer = ({ price }: Article) => typeof price !== 'number';

/**
 * Ids must differ across brochures and languages, because the first match wins.
 */
export const brochures: readonly Brochure[] = [
  {
    id: 'semana / week',
    name: 'Ofertas de la semana / Offers of the week',
    from: '#1C752C',
    to: '#77BD1E',
    still: basketful,
    // Every third offer, so that they come from different departments.
    articles: articles.filter(isOffer).filter((_, index) => index % 3 === 0),
  },
  {
    id: 'quesos / cheeses',
    name: 'Quesos de las islas / Cheeses of the islands',
    from: '#8A4A1E',
    to: '#F9C941',
    still: `${placeShape(cheese(), 84, 112, 140)}${placeShape(plainBottle('#7A1F3D'), 160, 96, 130, 4)}`,
    articles: articles.filter(isGoatOrSheepCheese),
  },
];

/**
 * Two columns by three rows. `drawArticleTile` has this grid in its coordinates, so change both
 * together.
 */
const ARTICLES_PER_PAGE = 6;

/**
 * The cover counts as a page: 7 articles give 1 + 2 = 3 pages, and a brochure without articles has
 * only its cover.
 */
export const countPages = (brochure: Brochure) => 1 + Math.ceil(brochure.articles.length / ARTICLES_PER_PAGE);

const WIDTH = 360;
/**
 * The third row of tiles ends at 48 + 2 * 152 + 146 = 498, just inside the page.
 */
const HEIGHT = 510;

/**
 * Sets no colour: the rows take the `fill` of the group around them.
 */
const drawTextRows = (rows: readonly string[], x: number, y: number, size: number) =>
  rows.map((row, at) => `<text x="${x}" y="${y + at * size * 1.15}" font-size="${size}">${row}</text>`).join('');

const drawCover = ({ name, still, from, to }: Brochure, island: string, language: 'es' | 'en') =>
  `<linearGradient id="ground" x2="0.6" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
  <rect width="${WIDTH}" height="${HEIGHT}" fill="url(#ground)"/><circle cx="180" cy="350" r="150" fill="#fff" opacity="0.18"/>
  <g transform="translate(20 180) scale(1.6)">${still}</g>
  <g fill="#fff">${drawTextRows(['Velmarket'], 24, 44, 20)}${drawTextRows(wrapText(pickTranslation(name, language), 12), 24, 96, 44)}${drawTextRows([island], 24, 492, 18)}</g>`;

/**
 * `place` is the position on the page, from 0 to 5, not in the whole brochure.
 */
function drawArticleTile(article: Article, store: string, language: 'es' | 'en', place: number): string {
  const { before, now } = getPrice(article, store);
  // Left to right, then down: place 3 is the second column of the second row, at x 182 and y 200.
  const [x, y] = [(place % 2) * 174 + 8, Math.floor(place / 2) * 152 + 48];
  const price = `${formatEuros(now)}${article.isWeighed ? '<tspan font-size="13">/kg</tspan>' : ''}`;
  // The crossed-out price appears only if the article really costs less now.
  const old =
    before > now
      ? `<text x="158" y="56" font-size="14" fill="#565656" text-anchor="end" text-decoration="line-through">${formatEuros(before)}</text>`
      : '';
  // Names are cut after three rows, since a fourth would run over the lower edge of the tile.
  return `<g transform="translate(${x} ${y})"><rect width="168" height="146" rx="8" fill="#fff"/>
    ${drawArticleImage(article)}${old}<text x="158" y="78" font-size="19" fill="#C8102E" text-anchor="end">${price}</text>
    <g fill="#2B2B2B">${drawTextRows(wrapText(getArticleName(article, language), 23).slice(0, 3), 10, 100, 14)}</g></g>`;
}

/**
 * Articles without a maker are drawn as the chain's own.
 */
const drawArticleImage = ({ picture, maker }: Article) => placeShape(picture(makers[maker ?? 'velmarket']), 40, 42, 64);

/**
 * Page 2 is the first with articles, hence the offsets: page 3 takes the articles from index 6 up
 * to, but not including, 12.
 */
const drawArticlePage = ({ name, articles, from }: Brochure, store: string, language: 'es' | 'en', page: number) =>
  `<rect width="${WIDTH}" height="${HEIGHT}" fill="#EAF4D8"/><rect width="${WIDTH}" height="40" fill="${from}"/>
  <g fill="#fff">${drawTextRows([pickTranslation(name, language)], 12, 27, 19)}</g>
  ${articles
    .slice((page - 2) * ARTICLES_PER_PAGE, (page - 1) * ARTICLES_PER_PAGE)
    .map((article, place) => drawArticleTile(article, store, language, place))
    .join('')}`;

/** Page of a brochure, with the island's prices. Page 1 is the cover. */
export function drawBrochurePage(key = '', id = '', page = '1'): string | undefined {
  const island = islands.find((island) => island.key === key);
  // Accepts the id in either language, such as "semana" or "week".
  const brochure = brochures.find((brochure) => brochure.id.split(' / ').includes(id));
  // An unknown island or brochure, or a page after the last one, gives no drawing.
  if (!island || !brochure || Number(page) > countPages(brochure)) return undefined;
  // The id also chooses the language: "semana" gives Spanish texts, "week" English ones.
  const language = pickTranslation(brochure.id, 'es') === id ? 'es' : 'en';
  const content =
    page === '1'
      ? drawCover(brochure, island.name, language)
      : drawArticlePage(brochure, island.store, language, Number(page));
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH * 3}" height="${HEIGHT * 3}" viewBox="0 0 ${WIDTH} ${HEIGHT}" font-family="Fredoka" font-weight="600">${content}</svg>`;
}
