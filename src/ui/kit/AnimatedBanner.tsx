import { type ReactNode, useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { Animated, StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RouteManager } from '@/app/router/RouteManager';
import { navigation } from '@/app/router/navigation';
import { Colors } from '@/ui/theme/colors';
import { inertProps } from './inertProps';

const TIME = 250;

/** `amount` runs from 0 (gone) to 1 (there). */
function usePresence(isWanted: boolean) {
  const [amount] = useState(() => new Animated.Value(0));
  const [reached, setReached] = useState<number | null>(0);
  const target = isWanted ? 1 : 0;
  if (reached !== null && reached !== target) setReached(null);

  useEffect(() => {
    const move = Animated.timing(amount, { toValue: target, duration: TIME, useNativeDriver: false });
    move.start(({ finished }) => finished && setReached(target));
    return () => move.stop();
  }, [amount, target]);

  return { amount, isMoving: reached === null, isGone: reached === 0 };
}

const subscribe = (onChange: () => void) => navigation.addListener('state', onChange);
const hasLightBox = () => RouteManager.currentScene() !== RouteManager.sceneBeneath();

export type BannerState = 'gone' | 'moving' | 'there';

type AnimatedBannerProps = { isShown: boolean; children: ReactNode; onChange: (state: BannerState) => void };

/** The band itself: it comes and goes slowly, and says how far it is. */
export function AnimatedBanner({ isShown, children, onChange }: AnimatedBannerProps) {
  // Known once the band's content has been drawn, out of sight.
  const [height, setHeight] = useState(0);
  const { amount, isMoving, isGone } = usePresence(isShown && height > 0);
  const isBlocked = useSyncExternalStore(subscribe, hasLightBox);
  const { top } = useSafeAreaInsets();
  const state = isGone && !isShown ? 'gone' : isMoving ? 'moving' : 'there';
  useLayoutEffect(() => onChange(state), [state, onChange]);
  if (state === 'gone') return null;

  // It takes over the room behind the phone's status bar at once, and grows from there.
  const place = amount.interpolate({ inputRange: [0, 1], outputRange: [top, top + height] });
  return (
    <Animated.View
      {...(isBlocked ? inertProps : undefined)}
      style={[styles.band, { height: place }, isMoving && styles.untouchable]}
    >
      <StatusBar barStyle="light-content" />
      <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={styles.content}>
        {children}
      </View>
      {isBlocked && <View style={styles.dimmed} />}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  band: {
    overflow: 'hidden',
    backgroundColor: Colors.primary,
    // Sets it apart from a second band.
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.second,
  },
  content: { position: 'absolute', bottom: 0, width: '100%' },
  untouchable: { pointerEvents: 'none' },
  dimmed: { ...StyleSheet.absoluteFill, backgroundColor: Colors.translucentModalBackground },
});
