export { CartScreen } from './cart/CartScreen';
export { MenuCategoriesScreen } from './categories/MenuCategoriesScreen';
export { ProductsFiltersScreen } from './filters/ProductsFiltersScreen';
export { ProductDetailScreen } from './productDetail/ProductDetailScreen';
export { ProductGalleryScreen } from './productDetail/ProductGalleryScreen';
export { ProductsListsScreen } from './productsList/ProductsListsScreen';
export { AddedToCartLightBox } from './promotion/AddedToCartLightBox';
export { CartPromotionsLightBox } from './promotion/CartPromotionsLightBox';
