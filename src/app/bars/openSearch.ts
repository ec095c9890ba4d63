import type { NavigationState, PartialState } from '@react-navigation/native';
import { RouteManager } from '@/app/router/RouteManager';
import { navigation } from '@/app/router/navigation';
import { strings } from '@/ui/texts';

type State = NavigationState | PartialState<NavigationState>;

const { productsLists, scan, scanRecent, search } = RouteManager;

/** Returns true if there is a product list in the current scene's stack. Other tabs don't count. */
const isProductsListInStack = (state: State | undefined): boolean => {
  if (!state) return false;
  const { routes, index = 0 } = state;
  return routes.some(({ name }) => name === productsLists) || isProductsListInStack(routes[index]?.state);
};

/** Opens the product search: in the product list if that is visible or behind the scanner, otherwise in a new list. */
export function openSearch(): void {
  const params = { previousScene: search, title: strings('title.search') };
  const scene = RouteManager.currentScene();
  if (scene === productsLists) return RouteManager.refresh(params);
  const isListOpen = navigation.isReady() && isProductsListInStack(navigation.getState());
  if (isListOpen && (scene === scan || scene === scanRecent)) return RouteManager.popTo(productsLists, params);
  RouteManager.route(productsLists, params);
}
