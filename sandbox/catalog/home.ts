/*
 * Builds the banners and blocks of the home screen, and the banners above some categories, for one
 * store and language. Targets are written down by bilingual name and turned into ids when a banner
 * is built, so a name that matches nothing throws at that moment. For the home screen, the
 * assortment is filtered first, then banners go through createBanner and products through
 * toProduct, and the blocks are numbered last. Category banners also come from createBanner, but
 * get another image path afterwards.
 */
import type { Banner, BannerFilter } from '@/catalog/banners/banners.rules';
import type { HomeBlock } from '@/catalog/home/home.state';
import { translator } from '../configuration/texts';
import { type BannerName, banners } from '../pictures/banners';
import { type Article, type CategoryNode, articles, pickTranslation, isSoldIn, menu, getPrice } from './articles';
import { tags } from './attributes';
import { type StoreAndLanguage, toProduct } from './products';
import type { BilingualText } from './shelf';

/**
 * Puts the category itself first, then the subtree of each child. Parents stay in the list, so
 * findGroupByName can find a category of any level, whereas getLeafCategories drops the parents.
 */
const withDescendants = (group: CategoryNode): CategoryNode[] => [group, ...group.children.flatMap(withDescendants)];
const allCategories = menu.flatMap(withDescendants);

/** Categories that contain products directly: the lowest subcategories, or the category itself if it has none. */
const getLeafCategories = (group: CategoryNode): CategoryNode[] =>
  group.children.length > 0 ? group.children.flatMap(getLeafCategories) : [group];

/**
 * Compares the whole bilingual string, so a change to either half of a name in the menu has to be
 * repeated in the callers. If two categories share a name, the first one in the menu wins.
 */
function findGroupByName(name: BilingualText): CategoryNode {
  const group = allCategories.find((group) => group.name === name);
  if (!group) throw new Error(`There is no category "${name}"`);
  return group;
}

function findArticleByName(name: BilingualText): Article {
  const article = articles.find((article) => article.name === name);
  if (!article) throw new Error(`There is no product "${name}"`);
  return article;
}

/** Destination of a tap on a banner, if any. */
type Target = Pick<Banner, 'banner_type'> & Partial<Banner>;

/** Returns a target that opens the products of a category, optionally with filters set. */
function createCategoryTarget(
  name: BilingualText,
  { language }: StoreAndLanguage,
  filters: BannerFilter[] = [],
): Target {
  const group = findGroupByName(name);
  // The list of subcategories starts from the children: a category without children gets an empty
  // list, not a list with itself.
  return {
    banner_type: 'banner_category',
    banner_title: pickTranslation(group.name, language),
    banner_value: group.id,
    banner_categories: group.children
      .flatMap(getLeafCategories)
      .map(({ id, name }) => ({ category_id: id, name: pickTranslation(name, language) })),
    include_category_filters: filters.length > 0,
    category_filters: filters,
  };
}

const createProductTarget = (name: BilingualText): Target => ({
  banner_type: 'banner_product',
  banner_value: findArticleByName(name).id,
});

/**
 * The target is spread last, so that its title and value replace the defaults. A target with only
 * a type keeps the title of the picture and an empty value.
 */
const createBanner = (name: BannerName, { language }: StoreAndLanguage, target: Target): Banner => ({
  image_url: `${language}/${name}.png`,
  banner_title: pickTranslation(banners[name].title, language),
  banner_value: '',
  ...target,
});

/** Banner above the products of a category, if it has one. */
export function getCategoryBanner(group: CategoryNode, locale: StoreAndLanguage): Banner | undefined {
  // The values are functions, so that only the names for the requested category are looked up.
  const bannersByCategory: Readonly<Record<BilingualText, () => Banner>> = {
    'Fruta / Fruit': () =>
      createBanner('islands', locale, createCategoryTarget('De las islas / From the islands', locale)),
    'Quesos / Cheese': () => createBanner('cheese', locale, createProductTarget(paprikaCheese)),
    'Café, té y cacao / Coffee, tea and cocoa': () => createBanner('breakfast', locale, { banner_type: 'banner' }),
  };
  const found = bannersByCategory[group.name]?.();
  // The app adds a folder to the image URLs of home banners, but not to those of category banners.
  return found && { ...found, image_url: `/banners/${found.image_url}` };
}

/**
 * Must equal the article's name exactly, in both languages. The category banner and the home
 * banner share it.
 */
const paprikaCheese = 'Queso semicurado al pimentón / Semi-cured cheese with paprika';

export function getHomeBlocks(locale: StoreAndLanguage): HomeBlock[] {
  const translate = translator(locale.language);
  // An article without a stock figure stays in; only an explicit 0 removes it.
  const sold = articles.filter((article) => isSoldIn(article, locale.store) && article.stock !== 0);
  const offers = sold.filter((article) => getPrice(article, locale.store).now < getPrice(article, locale.store).before);
  const news = sold.filter((article) => article.tags.includes('novedad'));

  const advertise = (name: BannerName, target: Target) => ({
    block_type: 'banner' as const,
    block_data: { banner: createBanner(name, locale, target) },
  });
  const recommend = (description: string, chosen: readonly Article[]) => ({
    block_type: 'recommended' as const,
    description,
    block_data: { recommended: chosen.map((article) => toProduct(article, locale)) },
  });

  // The order here is the order on the screen. Of 20 offers, the step is ceil(20 / 8) = 3, which
  // keeps indexes 0, 3, 6 and so on up to 18: seven products. Rounding up means that there are
  // never more than eight. Without offers the filter has nothing to test, so the step of 0 is
  // never used.
  const blocks = [
    advertise(
      'islands',
      createCategoryTarget('Fruta / Fruit', locale, [
        { attribute_id: 'category', option_values: [findGroupByName('De las islas / From the islands').id] },
      ]),
    ),
    // Take one of every few offers, so that they come from different departments.
    recommend(
      translate('Ofertas de la semana', 'Offers of the week'),
      offers.filter((_, index) => index % Math.ceil(offers.length / 8) === 0),
    ),
    { block_type: 'qr_user' as const },
    advertise(
      'yoghurts',
      createCategoryTarget('Yogures y postres / Yoghurts and desserts', locale, [
        { attribute_id: 'special_price', option_values: [] },
      ]),
    ),
    advertise('cheese', createProductTarget(paprikaCheese)),
    recommend(translate('Novedades', 'New in the shop'), news.slice(0, 6)),
    advertise('express', { banner_type: 'banner_corrivela' }),
    advertise('recipes', { banner_type: 'banner_section' }),
    advertise('shop', { banner_type: 'banner_shop_container' }),
    advertise('anniversary', { banner_type: 'banner_anniversary' }),
    advertise('friends', { banner_type: 'banner_sponsored' }),
    advertise('sale', { banner_type: 'banner_blackfriday' }),
    advertise(
      'breakfast',
      createCategoryTarget('Desayuno y merienda / Breakfast and snacks', locale, [
        { attribute_id: 'product_tags', option_values: [tags.canario.value] },
      ]),
    ),
    advertise('planet', { banner_type: 'banner', banner_value: 'https://www.velmarket.example/sostenibilidad' }),
    advertise('thanks', { banner_type: 'banner' }),
  ];
  // Positions count from 1 and follow the array, so a block can be moved or inserted without
  // renumbering the others.
  return blocks.map((block, index) => ({ ...block, position: index + 1 }));
}
