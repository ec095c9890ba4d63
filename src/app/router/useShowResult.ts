import { useNavigation } from '@react-navigation/native';
import { RouteManager } from './RouteManager';
import { useClose } from './useClose';

type Result = 'myAccountCouponsAddCouponSuccess' | 'ratingHomeServiceResult' | 'ratingResult';

/** Puts what became of a form in its place, once it was sent. */
export function useShowResult(next: Result): () => void {
  const close = useClose();
  const scene = useNavigation();
  // The customer may look at something else by now.
  return () => (scene.isFocused() ? RouteManager.route(next, { type: 'replace' }) : close());
}
