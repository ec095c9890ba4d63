import { type Language, type Say, speak } from '../configuration/texts';
import { operation, refused } from '../operation';
import { anniversary } from './anniversary';
import { blocks } from './blocks';
import { legal } from './legal';
import { privacy } from './privacy';
import { shopping } from './shopping';

type Asked = { language: Language; origin: string };
type Texts = Readonly<Record<string, string>>;

function contentOf(key: string, textsIn: (say: Say, media: string) => Texts, { language, origin }: Asked) {
  const say = speak(language);
  const content = new Map(Object.entries(textsIn(say, `${origin}/media`))).get(key);
  if (content) return { content };
  return refused({ code: '-1', message: say('Esa página no existe.', 'There is no such page.') }, 404);
}

const allPages = (say: Say, media: string): Texts => ({
  ...privacy(say),
  ...legal(say),
  ...shopping(say, media),
  ...anniversary(say, media),
});

/** Requests for CMS pages and blocks. */
export const pages = [
  operation('GET', 'cms/page/:key', { token: 'anonymous' }, ({ params, ...asked }) =>
    contentOf(params.key, allPages, asked),
  ),
  operation('GET', 'cms/block/:key', { token: 'anonymous' }, ({ params, ...asked }) =>
    contentOf(params.key, blocks, asked),
  ),
];
