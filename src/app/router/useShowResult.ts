import { useNavigation } from '@react-navigation/native';
import { useClose } from './useClose';

/**
 * Returns a function to call after a form was sent. `showResult` replaces the form with the scene of its result. If the
 * customer has opened another scene meanwhile, the form only closes.
 */
export function useShowResult(showResult: () => void): () => void {
  const close = useClose();
  const scene = useNavigation();
  return () => (scene.isFocused() ? showResult() : close());
}
