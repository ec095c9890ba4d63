/*
 * Answers the catalog requests of the app: home, categories, single products, barcodes and search.
 * Each handler looks up articles, keeps those that the request's store sells, and converts them
 * with toProduct for its store and language. What can't be found becomes a 404 response with a
 * translated message, except for a search, which answers with empty lists and a suggestion.
 */
import type { Category } from '@/catalog/categories/categories.state';
import { type Article, type CategoryNode, articles, pickTranslation, isSoldIn, menu } from './catalog/articles';
import { findByBarcode } from './catalog/barcodes';
import { getCategoryBanner, getHomeBlocks } from './catalog/home';
import { type StoreAndLanguage, findItemById, toProduct } from './catalog/products';
import { searchArticles, suggestCorrection } from './catalog/search';
import { oneOf, optional, text } from './contract';
import { operation } from './operation';

/**
 * Filters by store before converting, so the result can be empty even if `found` is not.
 */
const toSoldProducts = (found: readonly Article[], locale: StoreAndLanguage) =>
  found.filter((article) => isSoldIn(article, locale.store)).map((article) => toProduct(article, locale));

/**
 * Converts a category with everything below it. Once `isFilter` is true, it stays true for all
 * deeper levels.
 */
const toCategory = (group: CategoryNode, locale: StoreAndLanguage, isFilter: boolean): Category => ({
  category_id: group.id,
  name: pickTranslation(group.name, locale.language),
  banner: getCategoryBanner(group, locale),
  use_for_filter: isFilter,
  // Categories below the second level are filters, not menu entries.
  children: group.children.map((child) => toCategory(child, locale, isFilter || group.path.length > 1)),
});

/**
 * Any language other than "en" gets the Spanish text.
 */
const notFound = (language: StoreAndLanguage['language'], spanish: string, english: string) =>
  Response.json({ code: '-1', message: language === 'en' ? english : spanish }, { status: 404 });

/**
 * A handler returns either plain data or a complete Response, as notFound does.
 */
export const catalogOperations = [
  operation('GET', 'home', { token: 'either' }, (request) => ({ homes: getHomeBlocks(request) })),

  operation('GET', 'catalog/categories', { token: 'anonymous' }, (request) => ({
    categories: menu.map((department) => ({
      ...toCategory(department, request, false),
      icon: `/categories/${department.id}.png`,
      children: department.children.map((child) => toCategory(child, request, department.isFiltered)),
    })),
  })),

  operation('GET', 'catalog/categories/:categoryId', { token: 'anonymous' }, (request) => {
    // The path of an article's category includes the categories above it, so the id of a
    // department finds the articles of all its subcategories.
    const found = articles.filter((article) => article.group.path.includes(request.params.categoryId));
    // This looks at the articles before the store filter. A category whose articles aren't sold in
    // this store gives an empty product list, not a 404.
    return found.length > 0
      ? { products: toSoldProducts(found, request) }
      : notFound(request.language, 'Esa categoría ya no existe.', 'That category no longer exists.');
  }),

  operation('GET', 'catalog/product/:productId', { token: 'either' }, (request) => {
    const { productId } = request.params;
    // The id may belong to an article or to one of its items. Articles are tried first.
    const found = articles.find((article) => article.id === productId) ?? findItemById(productId);
    // An item refers to its article, while an article is used as it is. Only the store check needs
    // the article: toProduct gets what was found, so an item is answered as that item.
    const article = found && 'article' in found ? found.article : found;
    return found && article && isSoldIn(article, request.store)
      ? toProduct(found, request)
      : notFound(
          request.language,
          'Ya no vendemos ese producto en tu zona.',
          'We no longer sell that product in your area.',
        );
  }),

  operation('GET', 'catalog/ean/:code', { token: 'anonymous' }, (request) => {
    const article = findByBarcode(request.params.code);
    // An unknown barcode and an article that this store doesn't sell get the same answer.
    return article && isSoldIn(article, request.store)
      ? toProduct(article, request)
      : notFound(request.language, 'No tenemos ningún producto con ese código.', 'We have no product with that code.');
  }),

  operation('GET', 'catalog/search', { token: 'anonymous', query: { q: text, m: optional(oneOf('1')) } }, (request) => {
    const found = searchArticles(request.query.q).filter((article) => isSoldIn(article, request.store));
    // The store filter has already run, so a suggestion is also made if only other stores sell the
    // matches. Without a suggestion the text is empty.
    if (found.length === 0) return { products: [], categories: [], suggest: suggestCorrection(request.query.q) ?? '' };
    // The map keeps one entry for each category, in the order of first appearance: results from
    // categories A, B and A give A and B.
    const groups = new Map(found.map(({ group }) => [group.id, group.name]));
    return {
      products: found.map((article, index) => ({ ...toProduct(article, request), position: index + 1 })),
      categories: [...groups].map(([id, name]) => ({ category_id: id, name: pickTranslation(name, request.language) })),
    };
  }),
];
