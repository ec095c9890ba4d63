import { type Language, type Translate, translator } from '../configuration/texts';
import { operation, refused } from '../operation';
import { anniversary } from './anniversary';
import { blocks } from './blocks';
import { legal } from './legal';
import { privacy } from './privacy';
import { shopping } from './shopping';

type PageRequest = { language: Language; origin: string };
type Texts = Readonly<Record<string, string>>;

function getPageContent(
  key: string,
  textsIn: (translate: Translate, media: string) => Texts,
  { language, origin }: PageRequest,
) {
  const translate = translator(language);
  const content = new Map(Object.entries(textsIn(translate, `${origin}/media`))).get(key);
  if (content) return { content };
  return refused({ code: '-1', message: translate('Esa página no existe.', 'There is no such page.') }, 404);
}

const allPages = (translate: Translate, media: string): Texts => ({
  ...privacy(translate),
  ...legal(translate),
  ...shopping(translate, media),
  ...anniversary(translate, media),
});

/** Requests for CMS pages and blocks. */
export const pages = [
  operation('GET', 'cms/page/:key', { token: 'anonymous' }, ({ params, ...request }) =>
    getPageContent(params.key, allPages, request),
  ),
  operation('GET', 'cms/block/:key', { token: 'anonymous' }, ({ params, ...request }) =>
    getPageContent(params.key, blocks, request),
  ),
];
