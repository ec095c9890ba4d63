import type { Category } from '@/catalog/categories/categories.state';
import { type Article, type Group, articles, inLanguage, isSoldIn, menu } from './catalog/articles';
import { articleWith } from './catalog/barcodes';
import { bannerOver, homeFor } from './catalog/home';
import { type StoreAndLanguage, itemOf, productOf } from './catalog/products';
import { search, suggestionFor } from './catalog/search';
import { oneOf, optional, text } from './contract';
import { operation } from './operation';

const soldIn = (found: readonly Article[], reader: StoreAndLanguage) =>
  found.filter((article) => isSoldIn(article, reader.store)).map((article) => productOf(article, reader));

const categoryOf = (group: Group, reader: StoreAndLanguage, isFilter: boolean): Category => ({
  category_id: group.id,
  name: inLanguage(group.name, reader.language),
  banner: bannerOver(group, reader),
  use_for_filter: isFilter,
  // Categories below the second level are filters, not menu entries.
  children: group.children.map((child) => categoryOf(child, reader, isFilter || group.path.length > 1)),
});

const missing = (language: StoreAndLanguage['language'], spanish: string, english: string) =>
  Response.json({ code: '-1', message: language === 'en' ? english : spanish }, { status: 404 });

export const catalog = [
  operation('GET', 'home', { token: 'either' }, (reader) => ({ homes: homeFor(reader) })),

  operation('GET', 'catalog/categories', { token: 'anonymous' }, (reader) => ({
    categories: menu.map((department) => ({
      ...categoryOf(department, reader, false),
      icon: `/categories/${department.id}.png`,
      children: department.children.map((child) => categoryOf(child, reader, department.isFiltered)),
    })),
  })),

  operation('GET', 'catalog/categories/:categoryId', { token: 'anonymous' }, (reader) => {
    const found = articles.filter((article) => article.group.path.includes(reader.params.categoryId));
    return found.length > 0
      ? { products: soldIn(found, reader) }
      : missing(reader.language, 'Esa categoría ya no existe.', 'That category no longer exists.');
  }),

  operation('GET', 'catalog/product/:productId', { token: 'either' }, (reader) => {
    const { productId } = reader.params;
    const found = articles.find((article) => article.id === productId) ?? itemOf(productId);
    const article = found && 'article' in found ? found.article : found;
    return found && article && isSoldIn(article, reader.store)
      ? productOf(found, reader)
      : missing(
          reader.language,
          'Ya no vendemos ese producto en tu zona.',
          'We no longer sell that product in your area.',
        );
  }),

  operation('GET', 'catalog/ean/:code', { token: 'anonymous' }, (reader) => {
    const article = articleWith(reader.params.code);
    return article && isSoldIn(article, reader.store)
      ? productOf(article, reader)
      : missing(reader.language, 'No tenemos ningún producto con ese código.', 'We have no product with that code.');
  }),

  operation('GET', 'catalog/search', { token: 'anonymous', query: { q: text, m: optional(oneOf('1')) } }, (reader) => {
    const found = search(reader.query.q).filter((article) => isSoldIn(article, reader.store));
    if (found.length === 0) return { products: [], categories: [], suggest: suggestionFor(reader.query.q) ?? '' };
    const groups = new Map(found.map(({ group }) => [group.id, group.name]));
    return {
      products: found.map((article, index) => ({ ...productOf(article, reader), position: index + 1 })),
      categories: [...groups].map(([id, name]) => ({ category_id: id, name: inLanguage(name, reader.language) })),
    };
  }),
];
