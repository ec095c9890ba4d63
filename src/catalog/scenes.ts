import type { Id } from '@/api/parser';
import { lazyScreen, scene } from '@/app/router/scene';
import type { Banner } from './banners/banners.rules';
import type { FilterGroupKey } from './filters/filters.rules';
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
  /** Product to fetch. Without it, the page shows the product in `ProductReducer`. */
  product_id?: Id;
  /** If true, the page doesn't fetch the product: the caller does. */
  dontLoadProduct?: boolean;
  /** If true, the page keeps the quantities that the caller has set. */
  dontRefreshQuantity?: boolean;
};

export type ProductGalleryParams = {
  /** URL of the image. */
  image: string;
  /** Name of the product. */
  title: string;
};

export const catalogScenes = {
  cart: scene(lazyScreen('CartScreen'), { bar: 'none' }),
  // Part of the initial bundle: most starts show it.
  home: scene(HomeScreen, { bar: 'home' }),
  menuCategories: scene(lazyScreen('MenuCategoriesScreen'), { title: 'title.onlineShopping' }),
  productDetail: scene<ProductDetailParams>(lazyScreen('ProductDetailScreen'), { bar: 'none' }),
  productGallery: scene<ProductGalleryParams>(lazyScreen('ProductGalleryScreen'), { bar: 'none' }),
  productsFilters: scene<{ option: FilterGroupKey }>(lazyScreen('ProductsFiltersScreen'), { bar: 'none' }),
  productsLists: scene<ProductsListsParams>(lazyScreen('ProductsListsScreen')),
  search: scene(lazyScreen('SearchScreen'), { title: 'title.search' }),
  lightBoxProduct: scene<{ message: string }>(lazyScreen('AddedToCartLightBox')),
  lightBoxPromotionCart: scene(lazyScreen('CartPromotionsLightBox')),
};
