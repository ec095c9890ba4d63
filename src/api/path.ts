import { settings } from '@/platform/settings';

type PathValue = string | number | boolean | null | undefined;

/** Put this into a path to choose where the API version appears. By default, `apiPath` appends it. */
export const apiVersion = { raw: `apiVersion=${encodeURIComponent(settings.API_VERSION)}` } as const;

type PathPart = PathValue | typeof apiVersion;

const isApiVersion = (part: PathPart): part is typeof apiVersion => part === apiVersion;
const encode = (part: PathPart) => (isApiVersion(part) ? part.raw : encodeURIComponent(String(part ?? '')));

/** Percent-encodes every value, so that a slash, "?" or "&" in it can't change the path or the query. */
const fillTemplate = (texts: readonly string[], parts: readonly PathPart[]) =>
  texts.map((text, index) => text + (index < parts.length ? encode(parts[index]) : '')).join('');

/** Returns the given store code, or the default one if it is empty. */
export const getStoreCode = (code?: string | null): string => code || settings.DEFAULT_STORE_CODE;

const basePathOf = (store: string | null | undefined) => `/rest/${encodeURIComponent(getStoreCode(store))}/app/V1/`;

/** Builds a path without the API version: apiPathWithoutVersion(store)`wishlists/${id}` */
export const apiPathWithoutVersion =
  (store?: string | null) =>
  (texts: TemplateStringsArray, ...parts: PathPart[]): string =>
    basePathOf(store) + fillTemplate(texts, parts);

/** Builds a path with the API version: apiPath(store)`customer/addresses/${id}` */
export const apiPath =
  (store?: string | null) =>
  (texts: TemplateStringsArray, ...parts: PathPart[]): string => {
    const path = basePathOf(store) + fillTemplate(texts, parts);
    if (parts.some(isApiVersion)) return path;
    return `${path}${path.includes('?') ? '&' : '?'}${apiVersion.raw}`;
  };
