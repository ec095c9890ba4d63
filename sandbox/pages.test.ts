/*
 * Checks that the CMS keys which the app can ask for lead to real content. It collects keys from
 * the sandbox's configuration response and from the app's own `PagesCms`, then requests each of
 * them in Spanish and English through a server created in the test.
 */
import { PagesCms } from '@/content/cms/openCmsPage';
import { readSettings } from '../settings';
import { createServer } from './server';

// The router loads native packages, which don't exist in Node.
jest.mock('@/app/router/RouteManager', () => ({}));

const { API_VERSION, APP_ACCESS_TOKEN_ANONIMOUS, DEFAULT_STORE_CODE } = readSettings({});
const headers = { Authorization: `Bearer ${APP_ACCESS_TOKEN_ANONIMOUS}` };

const fetchResource = (resource: string, language: string) =>
  createServer().request(`/rest/${DEFAULT_STORE_CODE}/app/V1/${resource}?apiVersion=${API_VERSION}`, {
    headers: { ...headers, 'Accept-Language': language },
  });

/** Finds the keys of CMS pages and blocks anywhere in the configuration. */
function keysIn(value: unknown, name = ''): [kind: 'page' | 'block', key: string][] {
  if (typeof value === 'object' && value !== null) {
    // The inner `name` shadows the parameter, so a string is judged by its closest member name
    // only. In an array that name is the index, so strings directly inside an array are skipped.
    return Object.entries(value).flatMap(([name, member]) => keysIn(member, name));
  }
  // Only lowercase words joined by hyphens count as keys: "aviso-inicio" does, but a full URL,
  // with its colon and slashes, or an empty string doesn't.
  const isKey = /cms|url|_link$/.test(name) && typeof value === 'string' && /^[a-z]+(-[a-z]+)*$/.test(value);
  return isKey ? [[name.includes('block') ? 'block' : 'page', value]] : [];
}

test('all pages and blocks that the app links to exist in both languages', async () => {
  const named = keysIn(await (await fetchResource('config/info', 'es')).json());
  // Guards against a vacuous pass: if the configuration yielded no keys, the loop would check the
  // app's own pages only.
  expect(named.length).toBeGreaterThan(20);
  const own = Object.values(PagesCms).map((key) => ['page', key] as const);
  for (const [kind, key] of [...named, ...own]) {
    const [spanish, english] = await Promise.all(
      ['es', 'en'].map(
        async (language) => (await (await fetchResource(`cms/${kind}/${key}`, language)).json()).content,
      ),
    );
    // The key stands on both sides so that a failure shows which page is broken. An error response
    // has no `content`, so a missing page fails here too.
    expect([key, spanish, english]).toEqual([key, expect.stringContaining('<h'), expect.stringContaining('<h')]);
    expect(spanish).not.toBe(english);
  }
});
