/*
 * Checks search, spelling suggestions and product pictures against the real assortment, so
 * renaming or reordering articles can change the expected results.
 */
import { Resvg } from '@resvg/resvg-js';
import { drawProduct } from '../pictures/products';
import { articles, getArticleName } from './articles';
import { makers } from './attributes';
import { searchArticles, suggestCorrection } from './search';

const firstResult = (text: string) => searchArticles(text).map((article) => getArticleName(article, 'es'))[0];

// The cases cover accents, capitals, plurals, brands, English names and word order. The last one
// contains no letters or digits, so nothing is searched.
test.each([
  ['leche', 'Leche entera Velmarket 1 L'],
  ['  PLATANOS ', 'Plátano de Canarias'],
  ['tres barrancos entera', 'Leche entera Tres Barrancos 1 L'],
  ['agua', 'Agua mineral Velmarket 1,5 L'],
  ['strawberries', 'Fresas Velmarket 500 g'],
  ['sin gluten pasta', 'Pasta sin gluten Nonno Tito 400 g'],
  ['&%#', undefined],
])('the first result for %j is %j', (text, name) => {
  expect(firstResult(text)).toBe(name);
});

// One unknown word is enough to prevent a suggestion, even beside a correct one.
test.each([
  ['lechr', 'leche'],
  ['lehce', 'leche'],
  ['zumo de pinya', 'zumo piña'],
  ['xyzzy', undefined],
  ['leche xyzzy', undefined],
])('finds nothing for %j and suggests %j', (text, suggestion) => {
  expect(searchArticles(text)).toEqual([]);
  expect(suggestCorrection(text)).toBe(suggestion);
});

test('the first image of each product can be drawn, and all offers lower the price', () => {
  for (const article of articles) {
    const { price, picture, maker } = article;
    if (typeof price !== 'number') expect(price[1]).toBeLessThan(price[0]);
    // A missing drawing becomes an empty string, which isn't valid SVG and therefore fails too.
    const drawing = drawProduct(picture, makers[maker ?? 'velmarket'], 1, 'small') ?? '';
    expect(() => new Resvg(drawing, { font: { loadSystemFonts: false } })).not.toThrow();
  }
});
