import type { Id } from '@/api/parser';
import { load, scene } from '@/app/router/scene';
import type { Banner } from './banners/banners.rules';
import type { FilterOption } from './filters/filters.rules';
import { HomeScreen } from './home/HomeScreen';

export type ProductsListsParams = {
  /** "search" opens the product search. Other values open a category. */
  previousScene?: 'search' | 'categories' | 'Home';
  idCategory?: Id;
  image?: string;
  /** Appears above the products. */
  banner?: Banner;
  bannerIncludeFilters?: Banner['include_category_filters'];
  bannerCategoriesFilters?: Banner['category_filters'];
};

export type ProductDetailParams = {
  /** Product to fetch. Without it, the page shows the current product. */
  product_id?: Id;
  /** True if the caller has already set the product. */
  dontLoadProduct?: boolean;
  /** True if the caller has already set the quantities. */
  dontRefreshQuantity?: boolean;
};

export const catalogScenes = {
  cart: scene(load('CartScreen'), { bar: 'none' }),
  // Part of the initial bundle: every start shows it.
  home: scene(HomeScreen, { bar: 'home' }),
  menuCategories: scene(load('MenuCategoriesScreen'), { title: 'title.onlineShopping', back: 'none' }),
  productDetail: scene<ProductDetailParams>(load('ProductDetailScreen'), { bar: 'none' }),
  productGallery: scene<{ image: string }>(load('ProductGalleryScreen'), { bar: 'none' }),
  productsFilters: scene<{ option: FilterOption }>(load('ProductsFiltersScreen'), { bar: 'none' }),
  productsLists: scene<ProductsListsParams>(load('ProductsListsScreen')),
  search: scene(load('SearchScreen'), { title: 'title.search' }),
  lightBoxProduct: scene<{ message: string }>(load('AddedToCartLightBox')),
  lightBoxPromotionCart: scene(load('CartPromotionsLightBox')),
};
