import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, Pressable, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RouteManager } from '@/app/router/RouteManager';
import { moveTo } from '@/ui/forms/moveTo';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { VemoText } from '@/ui/kit/VemoText';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

const FADE = 400;
const SHOWN = 3000;

/** Plays one animation after the other in place of the one that runs, and then takes the light box away. */
function usePlay() {
  const running = useRef<Animated.CompositeAnimation>(undefined);
  useEffect(() => () => running.current?.stop(), []);
  return useCallback((...steps: Animated.CompositeAnimation[]) => {
    running.current?.stop();
    running.current = Animated.sequence(steps);
    running.current.start(({ finished }) => {
      // Another scene may have opened above it.
      if (finished && RouteManager.currentScene() === RouteManager.lightBoxProduct) RouteManager.pop();
    });
  }, []);
}

/** Says what was put into the cart, and goes away by itself. */
export function AddedToCartLightBox({ message }: { message: string }) {
  const { top } = useSafeAreaInsets();
  const [opacity] = useState(() => new Animated.Value(0));
  const play = usePlay();
  const fadeOut = () => moveTo(opacity, 0, FADE);

  useEffect(
    () => play(moveTo(opacity, 1, FADE), Animated.delay(SHOWN - FADE), moveTo(opacity, 0, FADE)),
    [play, opacity],
  );

  return (
    <>
      <Animated.View aria-live="polite" style={[styles.box, { opacity, marginTop: top }]}>
        <VemoText center color={Colors.white}>
          {message}
        </VemoText>
        <FloatingCloseButton containerStyle={styles.close} imageStyle={styles.cross} onPress={() => play(fadeOut())} />
      </Animated.View>
      {/* The page beneath can't be reached until the box is gone: a tap on it takes the box away. */}
      <Pressable aria-hidden onPress={() => play(fadeOut())} style={styles.beneath} tabIndex={-1} />
    </>
  );
}

const styles = StyleSheet.create({
  box: {
    width: '100%',
    height: Style.DEVICE_HEIGHT / 4,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Style.PADDING3,
    backgroundColor: Colors.primary,
  },
  close: { left: 0, right: undefined, padding: Style.PADDING },
  cross: { tintColor: Colors.white },
  beneath: { flex: 1 },
});
