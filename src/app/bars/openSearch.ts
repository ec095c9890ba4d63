import type { NavigationState, PartialState } from '@react-navigation/native';
import { RouteManager } from '@/app/router/RouteManager';
import { navigation } from '@/app/router/navigation';
import { strings } from '@/ui/texts';

type State = NavigationState | PartialState<NavigationState>;

const { productsLists, scan, scanRecent, search } = RouteManager;

const containsRoute = (state: State | undefined, key: string): boolean =>
  (state?.routes ?? []).some((route) => route.name === key || containsRoute(route.state, key));

const isProductsListOpen = () => navigation.isReady() && containsRoute(navigation.getState(), productsLists);

/** Opens the product search: in the product list if that is visible or behind the scanner, otherwise in a new list. */
export function openSearch(): void {
  const params = { previousScene: search, title: strings('title.search') };
  const scene = RouteManager.currentScene();
  if (scene === productsLists) return RouteManager.refresh(params);
  const isListOpen = isProductsListOpen();
  if (isListOpen && (scene === scan || scene === scanRecent)) return RouteManager.popTo(productsLists, params);
  if (isListOpen) RouteManager.pop();
  RouteManager.route(productsLists, params);
}
