import { useNavigation } from '@react-navigation/native';
import { RouteManager } from '@/app/router/RouteManager';
import { useClose } from '@/app/router/useClose';

/** Puts what follows in the place of a questionnaire that was sent. */
export function useLeadOn(next: 'ratingResult' | 'ratingHomeServiceResult'): () => void {
  const close = useClose();
  const scene = useNavigation();
  // The customer may look at something else by now.
  return () => (scene.isFocused() ? RouteManager.route(next, { type: 'replace' }) : close());
}
