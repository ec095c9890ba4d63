import { useNavigation } from '@react-navigation/native';
import { RouteManager } from './RouteManager';
import { useClose } from './useClose';

type ResultScene = 'myAccountCouponsAddCouponSuccess' | 'ratingHomeServiceResult' | 'ratingResult';

/** Returns a function that replaces a form with the scene of its result. Call it after the form was sent. */
export function useShowResult(next: ResultScene): () => void {
  const close = useClose();
  const scene = useNavigation();
  // If the customer has opened another scene meanwhile, only close the form.
  return () => (scene.isFocused() ? RouteManager.route(next, { type: 'replace' }) : close());
}
