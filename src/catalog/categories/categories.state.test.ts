/*
 * Runs the reducer directly, without a store, from its initial state. The first test checks the
 * order that loading gives the tree, the second which categories are open after taps and after a
 * reload. Each call returns a new state, which the next call takes as its input.
 */
import { CategoriesReducer, type Category, categoriesSuccess, setShowCategories } from './categories.state';

const { reducer, initial } = CategoriesReducer;
const category = (name: string, children?: Category[]): Category => ({ category_id: name, name, children });
const names = (categories: Category[] = []) => categories.map(({ name }) => name);

test('sorts all levels below the first by name, upper case first', () => {
  const drinks = category('Drinks', [
    category('zumos'),
    category('aceites', [category('b'), category('a')]),
    category('Vinos'),
  ]);
  const { data } = reducer(initial, categoriesSuccess([drinks, category('Bread')]));
  expect(names(data)).toEqual(['Drinks', 'Bread']);
  // "V" has a lower character code than "a", so "Vinos" moves from last to first. "aceites" ends
  // up at index 1, where the next check looks for its children.
  expect(names(data[0]?.children)).toEqual(['Vinos', 'aceites', 'zumos']);
  expect(names(data[0]?.children?.[1]?.children)).toEqual(['a', 'b']);
});

test('opens at most one category, and closes it when the tree is reloaded', () => {
  const open = (state: typeof initial, row: number) => reducer(state, setShowCategories(row));
  const loaded = reducer(initial, categoriesSuccess([category('a'), category('b')]));
  const second = open(open(loaded, 0), 1);
  expect(second.showCategories).toEqual([false, true]);
  expect(open(second, 1).showCategories).toEqual([false, false]);
  // The flags are rebuilt from the new tree, so their number drops from two to one along with the
  // categories.
  expect(reducer(second, categoriesSuccess([category('a')])).showCategories).toEqual([false]);
});
