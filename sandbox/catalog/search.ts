/*
 * Searches the assortment in Spanish and English and suggests a spelling when nothing is found.
 * Queries and names pass through the same splitting and accent removal, so that they can be
 * compared. The index and the vocabulary are built once, at load. A suggestion is itself searched
 * before it is returned.
 */
import { type Article, articles, getArticleName } from './articles';
import { tags } from './attributes';

const STOP_WORDS = [
  'a',
  'al',
  'con',
  'de',
  'del',
  'el',
  'en',
  'la',
  'para',
  'y',
  'and',
  'for',
  'in',
  'of',
  'the',
  'with',
];

/**
 * Punctuation separates words, so "1,5" becomes "1" and "5". Text without letters or digits gives
 * an empty list.
 */
const splitIntoWords = (text: string): string[] => text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? [];

/**
 * NFD splits a letter from its mark, so "piña" becomes "pina".
 */
const withoutAccents = (word: string) => word.normalize('NFD').replaceAll(/\p{M}/gu, '');

/**
 * Short words such as "tres" keep their ending. "Leches" is cut to "lech", which still finds
 * "leche" as a prefix.
 */
const removePluralEnding = (word: string) => (word.length > 4 ? word.replace(/(es|s)$/, '') : word);

const getSearchWords = (text: string) =>
  splitIntoWords(text)
    .filter((word) => !STOP_WORDS.includes(word))
    .map(withoutAccents);

/**
 * Spanish words come first, so they have lower indexes, and better ranks, than the English ones.
 */
const searchIndex = articles.map((article) => ({
  article,
  nameWords: [...splitIntoWords(getArticleName(article, 'es')), ...splitIntoWords(getArticleName(article, 'en'))].map(
    withoutAccents,
  ),
  relatedWords: splitIntoWords([...article.tags.map((tag) => tags[tag].label), article.group.name].join(' ')).map(
    withoutAccents,
  ),
}));

/** Ranks an article: 0 is the best match, infinity is none. Words at the start of the name count most. */
function getMatchDistance(
  { nameWords, relatedWords }: (typeof searchIndex)[number],
  searchWords: readonly string[],
): number {
  let total = 0;
  // Every word must match somewhere. "Leche entera" costs 0 + 1 = 1 for a name that starts with
  // these words; "lech" alone costs 0 + 10, as only a prefix.
  for (const word of searchWords) {
    const exactIndex = nameWords.findIndex((other) => removePluralEnding(other) === word);
    const prefixIndex = nameWords.findIndex((other) => other.startsWith(word));
    if (exactIndex >= 0) total += exactIndex;
    else if (prefixIndex >= 0) total += prefixIndex + 10;
    else if (relatedWords.some((other) => other.startsWith(word))) total += 100;
    else return Number.POSITIVE_INFINITY;
  }
  return total;
}

/** Articles that match the search words, the best match first. */
export function searchArticles(text: string): Article[] {
  const searchWords = getSearchWords(text).map(removePluralEnding);
  // Without words, each distance would be 0 and the whole assortment would match.
  if (searchWords.length === 0) return [];
  return searchIndex
    .map((entry) => ({ article: entry.article, distance: getMatchDistance(entry, searchWords) }))
    .filter(({ distance }) => Number.isFinite(distance))
    .toSorted((a, b) => a.distance - b.distance || a.article.position - b.article.position)
    .map(({ article }) => article);
}

/** Words of the article names, by their spelling without accents. Very short ones are missing. */
const vocabulary = new Map(
  articles
    .flatMap((article) => [
      ...splitIntoWords(getArticleName(article, 'en')),
      ...splitIntoWords(getArticleName(article, 'es')),
    ])
    .filter((word) => word.length > 2)
    .map((word) => [withoutAccents(word), word]),
);

/** Edit distance: the number of changed, missing, extra or swapped letters. */
function getEditDistance(a: string, b: string): number {
  // Only three rows of the table are kept. The one before the previous row is needed for swaps:
  // "lehce" is 1 away from "leche", not 2.
  let before: number[] = [];
  let row = Array.from({ length: b.length + 1 }, (_, at) => at);
  for (let i = 1; i <= a.length; i++) {
    const next = [i];
    for (let j = 1; j <= b.length; j++) {
      const change = (row[j - 1] ?? 0) + Number(a[i - 1] !== b[j - 1]);
      const isSwapped = i > 1 && j > 1 && a[i - 1] === b[j - 2] && a[i - 2] === b[j - 1];
      const swap = isSwapped ? (before[j - 2] ?? 0) + 1 : Infinity;
      next.push(Math.min((row[j] ?? 0) + 1, (next[j - 1] ?? 0) + 1, change, swap));
    }
    [before, row] = [row, next];
  }
  return row[b.length] ?? 0;
}

function findClosestWord(word: string): string | undefined {
  const known = vocabulary.get(word);
  if (known !== undefined) return known;
  // Words of up to five letters may contain one mistake, longer ones two.
  const allowed = word.length > 5 ? 2 : 1;
  const [best] = [...vocabulary]
    .map(([plain, written]) => ({ written, distance: getEditDistance(word, plain) }))
    .filter(({ distance }) => distance <= allowed)
    .toSorted((a, b) => a.distance - b.distance);
  return best?.written;
}

/** Corrects typing errors in a search without results. Returns `undefined` if that doesn't help. */
export function suggestCorrection(text: string): string | undefined {
  // Plural endings stay on here, because the vocabulary has whole words.
  const words = getSearchWords(text).map(findClosestWord);
  const suggestion = words.join(' ');
  return words.includes(undefined) || searchArticles(suggestion).length === 0 ? undefined : suggestion;
}
