import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

/** For what can be tapped: the second of two quick taps comes when the first has led away, and does nothing. */
export function usePress(onPress?: () => void): () => void {
  const scene = useContext(NavigationContext);
  return () => {
    if (scene?.isFocused() ?? true) onPress?.();
  };
}
