import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useAppSelector } from '@/app/store';
import { animateTo } from '@/ui/kit/animateTo';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';

/** Most answers come sooner than this, and need no excuse. */
const PATIENCE = 300;

function Banner() {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const wait = Animated.sequence([Animated.delay(PATIENCE), animateTo(opacity, 1, 150)]);
    wait.start();
    return () => wait.stop();
  }, [opacity]);
  return (
    <Animated.View aria-live="polite" style={[styles.banner, { opacity }]}>
      <VemoText center color={Colors.white} fontWeight="600" size="small">
        {strings('cart.recalculateCart')}
      </VemoText>
    </Animated.View>
  );
}

/** Lies over the top of the cart, so that nothing moves when it comes and goes. */
export const RecalculatingBanner = () =>
  useAppSelector(({ CartReducer }) => CartReducer.isLoading) ? <Banner /> : null;

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    minHeight: 50,
    paddingVertical: 6,
    justifyContent: 'center',
    backgroundColor: Colors.primary,
    pointerEvents: 'none',
  },
});
