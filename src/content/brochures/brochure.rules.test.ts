/*
 * Checks the pure brochure rules: the order in which sources win, the tolerance for odd offers and
 * titles, and the escaping of values that become part of a URL.
 */
import { getOffers, parseToJson, getBrochureSource, getPdfViewerUrl, createWidgetHtml } from './brochure.rules';

const on = { enabled: true };
const off = { enabled: false };

// The first case enables both services, which proves that `publitas` is asked first. The last case
// covers a null and an empty setting: both count as disabled.
test.each([
  ['publitas', { publitasConfig: on, tiendeo: on }],
  ['tiendeo', { publitasConfig: off, tiendeo: on }],
  ['pdf', { publitasConfig: off, tiendeo: off }],
  ['pdf', { publitasConfig: null, tiendeo: {} }],
])('the configuration selects the source %s', (source, configuration) => {
  expect(getBrochureSource(configuration)).toBe(source);
});

// `&ntilde;` has no entry in the map and stays as it is. The bare `&` before `Co;` stays too,
// since the pattern needs a word directly between `&` and `;`.
test('decodes all known HTML entities in a title', () => {
  expect(parseToJson('&iexcl;M&aacute;s y m&aacute;s&excl; Espa&ntilde;a & Co;')).toBe(
    '¡Más y más! Espa&ntilde;a & Co;',
  );
});

// The number 7 becomes the text '7', and a missing name becomes ''.
test("drops offers without a file, and anything that isn't a list", () => {
  const island = { value: 1, label: 'La Palma' };
  expect(getOffers({ ...island, offers: [{ name: 'Cheese' }, null, { id: 7 }] })).toEqual([{ id: '7', name: '' }]);
  expect(getOffers({ ...island, offers: 'x.pdf' })).toEqual([]);
});

// `offers` holds the city when it is text; otherwise the island's label is used. Unescaped, the
// `&` would end the `city` parameter early.
test.each([
  ['Las Palmas & "Telde"', 'Las%20Palmas%20%26%20%22Telde%22'],
  [undefined, 'La%20Palma'],
])("with the city %s, the widget's URL contains %s", (offers, city) => {
  const page = createWidgetHtml('https://widget.test/', { value: 1, label: 'La Palma', offers });
  expect(page).toContain(`"https://widget.test/_integrations/slider.js?integration=velmarket&city=${city}"`);
});

// Without escaping, `&page=3` would become a parameter of the viewer and `#top` the fragment of
// the viewer's own URL.
test("the viewer's URL contains the file's complete URL", () => {
  const file = 'https://shop.test/a.pdf?size=2&page=3#top';
  expect(new URL(getPdfViewerUrl({ url: 'https://backend.test' }, file)).searchParams.get('url')).toBe(file);
});
