import { storeOf } from '@/account/session/session.rules';
import { getCategories } from '@/api/catalog.endpoints';
import { fetchAndStore } from '@/api/fetchAndStore';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { getFiltersCategories } from '../filters/filters.actions';
import { hasMenu } from './categories.rules';
import {
  type Category,
  categoriesFailed,
  categoriesSuccess,
  setIdSelectCategories,
  setLoadingState,
  setShowCategories,
} from './categories.state';

/** Loads the tree. A failure keeps the one that is there. */
export const apiGetCategories = () =>
  fetchAndStore(getCategories(), {
    staleIfChanged: storeOf,
    busy: setLoadingState,
    succeeded: ({ categories }) => categoriesSuccess(categories),
    failed: categoriesFailed,
  });

const openList =
  ({ category_id, name, banner, image, children }: Category): AppThunk =>
  (dispatch) => {
    // The list offers the filters that it finds when it opens.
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

/** A tap on a row of the menu unfolds it, or opens its products. */
export const onClickOption =
  (category: Category, index: number, isChild: boolean): AppThunk =>
  (dispatch) =>
    void dispatch(!isChild && hasMenu(category) ? setShowCategories(index) : openList(category));
