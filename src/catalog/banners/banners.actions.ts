import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { links } from '@/platform/links';
import { getFiltersCategoriesBanner } from '../filters/filters.actions';
import { clearDataProduct } from '../product/product.state';
import { type Banner, bannerCategoriesFilters, bannerIncludeFilters, bannerTitle, bannerValue } from './banners.rules';

/** A banner that only shows a picture takes no taps. */
export const isTappable = (banner: Banner): boolean => banner.banner_type !== 'banner' || bannerValue(banner) !== '';

export function openAddress(banner: Banner): void {
  links.open(bannerValue(banner)).catch((error: unknown) => console.log('Nothing opens the banner', error));
}

/** Prepares the banner's category filters, and gives what opens its list, with a banner above it or without. */
export const prepareList =
  (banner: Banner, header?: Banner): AppThunk<() => void> =>
  (dispatch) => {
    dispatch(getFiltersCategoriesBanner(banner));
    return () =>
      RouteManager.route(RouteManager.productsLists, {
        idCategory: bannerValue(banner),
        title: bannerTitle(banner),
        previousScene: 'Home',
        banner: header,
        bannerIncludeFilters: bannerIncludeFilters(banner),
        bannerCategoriesFilters: bannerCategoriesFilters(banner),
      });
  };

/** Gives what opens the banner's product. */
export const prepareProduct =
  (banner: Banner): AppThunk<() => void> =>
  (dispatch) => {
    dispatch(clearDataProduct());
    return () => RouteManager.route(RouteManager.productDetail, { product_id: bannerValue(banner) });
  };
