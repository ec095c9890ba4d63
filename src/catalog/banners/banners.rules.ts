/*
 * Defines what a banner is and turns the backend's data into that form. `parseBanner` checks the
 * fields, and the getters below it read them with a fallback, so that callers needn't handle
 * missing values themselves. The list of banner types feeds both the TypeScript union and the
 * parser, which keeps the two in step.
 */
import { type Id, flag, id, listOf, oneOf, record, text } from '@/api/parser';
import { getterOf } from '../getter';

/** Types of banners, as the backend names them. */
export const BannerType = {
  BANNER: 'banner',
  BANNER_CATEGORY: 'banner_category',
  BANNER_PRODUCT: 'banner_product',
  BANNER_SECTION: 'banner_section',
  BANNER_SPONSORED: 'banner_sponsored',
  BANNER_SHOP: 'banner_shop_container',
  BANNER_CORRIVELA: 'banner_corrivela',
  BANNER_ANNIVERSARY: 'banner_anniversary',
  BANNER_BLACK_FRIDAY: 'banner_blackfriday',
} as const;
/**
 * Union of the values above, not of their keys: `'banner_shop_container'` belongs to it,
 * `'BANNER_SHOP'` doesn't. A new entry in the object extends this type and the values that
 * `parseBanner` accepts.
 */
export type BannerType = (typeof BannerType)[keyof typeof BannerType];

export type BannerCategory = { category_id: Id; name: string };

/** Values of one attribute that a banner can preselect in its list. */
export type BannerFilter = { attribute_id: Id; option_values: Id[] };

/**
 * Every field is optional, so read them through the getters below, which supply a fallback.
 */
export type Banner = {
  image_url?: string;
  banner_type?: BannerType;
  banner_title?: string;
  /** URL, category id or product id, depending on `banner_type`. */
  banner_value?: string;
  banner_categories?: BannerCategory[];
  include_category_filters?: boolean;
  /**
   * Passed on to the product list when the banner is opened, together with
   * `include_category_filters`.
   */
  category_filters?: BannerFilter[];
};

/**
 * The fields of a banner stand in the second argument, apart from the empty first one, because all
 * of them are optional. Categories and filters list theirs in the first argument, as their types
 * require each field.
 */
export const parseBanner = record<Banner>(
  {},
  {
    image_url: text,
    banner_type: oneOf(...Object.values(BannerType)),
    banner_title: text,
    banner_value: text,
    include_category_filters: flag,
    banner_categories: listOf(record<BannerCategory>({ category_id: id, name: text })),
    category_filters: listOf(record<BannerFilter>({ attribute_id: id, option_values: listOf(id) })),
  },
);

const bannerGetter = getterOf<Banner>();

export const getImageUrl = bannerGetter('image_url', '');
export const bannerTitle = bannerGetter('banner_title', '');
/**
 * The fallback lets `isTappable` treat a missing value like an empty one.
 */
export const bannerValue = bannerGetter('banner_value', '');
export const bannerCategories = bannerGetter('banner_categories', []);
export const bannerIncludeFilters = bannerGetter('include_category_filters', false);
export const bannerCategoriesFilters = bannerGetter('category_filters', []);
/**
 * Unlike the getters' results above, this one is written out to accept a missing banner too: both
 * `null` and a banner without a type give an empty string.
 */
export const bannerType = (banner?: Banner | null): BannerType | '' => banner?.banner_type ?? '';
