/*
 * Lists the slices of the catalog's state in one place. `as const` keeps them as a tuple with the
 * exact type of each slice, rather than an array of a union type.
 */
import { CartReducer } from './cart/cart.state';
import { CategoriesReducer } from './categories/categories.state';
import { FiltersReducer } from './filters/filters.state';
import { HomeReducer } from './home/home.state';
import { ProductReducer } from './product/product.state';
import { ProductsListReducer } from './productsList/productsList.state';
import { PromotionReducer } from './promotion/promotion.state';
import { SearchReducer } from './search/search.state';

export const catalogSlices = [
  CartReducer,
  CategoriesReducer,
  FiltersReducer,
  HomeReducer,
  ProductReducer,
  ProductsListReducer,
  PromotionReducer,
  SearchReducer,
] as const;
