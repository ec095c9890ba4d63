import { settings } from '@/platform/settings';

type Value = string | number | boolean | null | undefined;

/** Stands in a path where the API version belongs, when that isn't its end. */
export const apiVersion = { raw: `apiVersion=${encodeURIComponent(settings.API_VERSION)}` } as const;

type Part = Value | typeof apiVersion;

const isVersion = (part: Part): part is typeof apiVersion => part === apiVersion;
const encode = (part: Part) => (isVersion(part) ? part.raw : encodeURIComponent(String(part ?? '')));

/** Fills a path; every value in it is percent-encoded, so that none can change the path or the query. */
const fill = (texts: readonly string[], parts: readonly Part[]) =>
  texts.map((text, index) => text + (index < parts.length ? encode(parts[index]) : '')).join('');

/** The store's code, or the build's default one while none is known. */
export const getStoreCode = (code?: string | null): string => code || settings.DEFAULT_STORE_CODE;

const resource = (store: string | null | undefined) => `/rest/${encodeURIComponent(getStoreCode(store))}/app/V1/`;

/** A path without the API version: unversioned(store)`wishlists/${id}` */
export const unversioned =
  (store?: string | null) =>
  (texts: TemplateStringsArray, ...parts: Part[]): string =>
    resource(store) + fill(texts, parts);

/** The usual path; the API version ends its query, unless it stands elsewhere in it: v1(store)`customer/addresses/${id}` */
export const v1 =
  (store?: string | null) =>
  (texts: TemplateStringsArray, ...parts: Part[]): string => {
    const path = resource(store) + fill(texts, parts);
    if (parts.some(isVersion)) return path;
    return `${path}${path.includes('?') ? '&' : '?'}${apiVersion.raw}`;
  };
