import { settings } from '@/platform/settings';

type Value = string | number | boolean | null | undefined;

/** Puts the API version inside a query. By default, `v1` appends it. */
export const apiVersion = { raw: `apiVersion=${encodeURIComponent(settings.API_VERSION)}` } as const;

type Part = Value | typeof apiVersion;

const isVersion = (part: Part): part is typeof apiVersion => part === apiVersion;
const encode = (part: Part) => (isVersion(part) ? part.raw : encodeURIComponent(String(part ?? '')));

/** Percent-encodes every value, so that none can change the path or the query. */
const fill = (texts: readonly string[], parts: readonly Part[]) =>
  texts.map((text, index) => text + (index < parts.length ? encode(parts[index]) : '')).join('');

export const getStoreCode = (code?: string | null): string => code || settings.DEFAULT_STORE_CODE;

const basePath = (store: string | null | undefined) => `/rest/${encodeURIComponent(getStoreCode(store))}/app/V1/`;

/** Builds a path without the API version: unversioned(store)`wishlists/${id}` */
export const unversioned =
  (store?: string | null) =>
  (texts: TemplateStringsArray, ...parts: Part[]): string =>
    basePath(store) + fill(texts, parts);

/** Builds a path with the API version: v1(store)`customer/addresses/${id}` */
export const v1 =
  (store?: string | null) =>
  (texts: TemplateStringsArray, ...parts: Part[]): string => {
    const path = basePath(store) + fill(texts, parts);
    if (parts.some(isVersion)) return path;
    return `${path}${path.includes('?') ? '&' : '?'}${apiVersion.raw}`;
  };
