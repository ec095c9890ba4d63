import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

const TIME = 250;

/**
 * For what comes and goes by itself while the app is in use: `amount` runs from 0 (gone) to 1 (there).
 * While `isMoving`, a tap was aimed at what stood there a moment ago.
 */
export function usePresence(isWanted: boolean) {
  const [amount] = useState(() => new Animated.Value(0));
  const [reached, setReached] = useState<'gone' | 'there' | null>('gone');
  const target = isWanted ? 'there' : 'gone';
  if (reached && reached !== target) setReached(null);

  useEffect(() => {
    const move = Animated.timing(amount, {
      toValue: target === 'there' ? 1 : 0,
      duration: TIME,
      useNativeDriver: false,
    });
    move.start(({ finished }) => finished && setReached(target));
    return () => move.stop();
  }, [amount, target]);

  return { amount, isMoving: reached === null, isGone: reached === 'gone' };
}
