/*
 * Answers requests for CMS pages and blocks. Both operations pass the key from the path and a
 * function that builds their texts to one shared lookup, which returns the content in the app's
 * language or a 404. Pages and blocks are separate sets, so a block's key isn't found as a page.
 */
import { type Language, type Translate, translator } from '../configuration/texts';
import { operation, refused } from '../operation';
import { getAnniversaryPages } from './anniversary';
import { getBlocks } from './blocks';
import { getLegalPages } from './legal';
import { getPrivacyPages } from './privacy';
import { getShoppingPages } from './shopping';

type PageRequest = { language: Language; origin: string };
type Texts = Readonly<Record<string, string>>;

/**
 * `textsIn` builds the full set of texts for each request, because the language and the picture
 * URLs depend on that request.
 */
function getPageContent(
  key: string,
  textsIn: (translate: Translate, media: string) => Texts,
  { language, origin }: PageRequest,
) {
  const translate = translator(language);
  // A `Map` finds only the entries put into it. Indexing the object with a key from the path would
  // also find inherited members, such as "constructor".
  const content = new Map(Object.entries(textsIn(translate, `${origin}/media`))).get(key);
  if (content) return { content };
  return refused({ code: '-1', message: translate('Esa página no existe.', 'There is no such page.') }, 404);
}

/**
 * Keys have to be unique across these modules: where two share one, the later spread silently
 * wins.
 */
const getAllPages = (translate: Translate, media: string): Texts => ({
  ...getPrivacyPages(translate),
  ...getLegalPages(translate),
  ...getShoppingPages(translate, media),
  ...getAnniversaryPages(translate, media),
});

/** Requests for CMS pages and blocks. */
export const pageOperations = [
  operation('GET', 'cms/page/:key', { token: 'anonymous' }, ({ params, ...request }) =>
    getPageContent(params.key, getAllPages, request),
  ),
  operation('GET', 'cms/block/:key', { token: 'anonymous' }, ({ params, ...request }) =>
    getPageContent(params.key, getBlocks, request),
  ),
];
