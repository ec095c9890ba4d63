import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useAppSelector } from '@/app/store';
import { animateTo } from '@/ui/kit/animateTo';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';

/** Milliseconds until the banner appears, so that it doesn't flash for a quick response. */
const SHOW_DELAY = 300;

function Banner() {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const animation = Animated.sequence([Animated.delay(SHOW_DELAY), animateTo(opacity, 1, 150)]);
    animation.start();
    return () => animation.stop();
  }, [opacity]);
  return (
    <Animated.View aria-live="polite" style={[styles.banner, { opacity }]}>
      <VemoText center color={Colors.white} fontWeight="600" size="small">
        {strings('cart.recalculateCart')}
      </VemoText>
    </Animated.View>
  );
}

/** Covers the top of the cart while the cart is fetched or changed. The cart's lines don't move. */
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
