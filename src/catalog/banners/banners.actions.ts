import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { links } from '@/platform/links';
import { getFiltersCategoriesBanner } from '../filters/filters.actions';
import { clearDataProduct } from '../product/product.state';
import { type Banner, bannerCategoriesFilters, bannerIncludeFilters, bannerTitle, bannerValue } from './banners.rules';

/** Returns false for a banner of the type `banner` without a URL: it only shows an image. */
export const isTappable = (banner: Banner): boolean => banner.banner_type !== 'banner' || bannerValue(banner) !== '';

export function openBannerUrl(banner: Banner): void {
  links.open(bannerValue(banner)).catch((error: unknown) => console.log("Can't open the banner's URL", error));
}

/** Opens a banner's product list with its category filters, and with `header` as the banner above it. */
export const openBannerProductList =
  (banner: Banner, header?: Banner): AppThunk =>
  (dispatch) => {
    dispatch(getFiltersCategoriesBanner(banner));
    RouteManager.route(RouteManager.productsLists, {
      idCategory: bannerValue(banner),
      title: bannerTitle(banner),
      previousScene: 'Home',
      banner: header,
      bannerIncludeFilters: bannerIncludeFilters(banner),
      bannerCategoriesFilters: bannerCategoriesFilters(banner),
    });
  };

/** Clears the previous product. Returns a function that opens the banner's product. */
export const prepareBannerProduct =
  (banner: Banner): AppThunk<() => void> =>
  (dispatch) => {
    dispatch(clearDataProduct());
    return () => RouteManager.route(RouteManager.productDetail, { product_id: bannerValue(banner) });
  };
