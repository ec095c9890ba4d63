import { selectStoreCode } from '@/account/session/session.rules';
import { fetchAndStore } from '@/api/fetchAndStore';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { getCategories } from '../catalog.endpoints';
import { getFiltersCategories } from '../filters/filters.actions';
import { hasSubmenu } from './categories.rules';
import {
  type Category,
  categoriesFailed,
  categoriesSuccess,
  setIdSelectCategories,
  setLoadingState,
  setShowCategories,
} from './categories.state';

/** Fetches the category tree. After a failure, the previous tree stays. */
export const apiGetCategories = () =>
  fetchAndStore(getCategories(), {
    staleIfChanged: selectStoreCode,
    busy: setLoadingState,
    succeeded: ({ categories }) => categoriesSuccess(categories),
    failed: categoriesFailed,
  });

const openProductList =
  ({ category_id, name, banner, image, children }: Category): AppThunk =>
  (dispatch) => {
    // Set the category filters first: the product list keeps those that exist when it opens.
    dispatch(setIdSelectCategories(category_id));
    dispatch(getFiltersCategories(children));
    RouteManager.route(RouteManager.productsLists, {
      idCategory: category_id,
      title: name,
      banner,
      image,
      previousScene: 'categories',
    });
  };

/** Opens or closes a top-level category that has a submenu. For all other categories, opens the product list. */
export const onClickOption =
  (category: Category, index: number, isChild: boolean): AppThunk =>
  (dispatch) =>
    void dispatch(!isChild && hasSubmenu(category) ? setShowCategories(index) : openProductList(category));
