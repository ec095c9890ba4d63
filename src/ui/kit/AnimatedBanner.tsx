import { type ReactNode, useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { Animated, StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { RouteManager } from '@/app/router/RouteManager';
import { navigation } from '@/app/router/navigation';
import { Colors } from '@/ui/theme/colors';
import { inertProps } from './inertProps';

const ANIMATION_TIME = 250;

/** `progress` runs from 0 (hidden) to 1 (visible). */
function useShowAnimation(isShown: boolean) {
  const [progress] = useState(() => new Animated.Value(0));
  const [settledAt, setSettledAt] = useState<number | null>(0);
  const target = isShown ? 1 : 0;
  if (settledAt !== null && settledAt !== target) setSettledAt(null);

  useEffect(() => {
    const move = Animated.timing(progress, { toValue: target, duration: ANIMATION_TIME, useNativeDriver: false });
    move.start(({ finished }) => finished && setSettledAt(target));
    return () => move.stop();
  }, [progress, target]);

  return { progress, isMoving: settledAt === null, isHidden: settledAt === 0 };
}

const subscribe = (onChange: () => void) => navigation.addListener('state', onChange);
const isLightBoxOpen = () => RouteManager.currentScene() !== RouteManager.sceneBehindLightBox();

export type BannerState = 'hidden' | 'moving' | 'visible';

type AnimatedBannerProps = { isShown: boolean; children: ReactNode; onChange: (state: BannerState) => void };

/** Animated part of `TopBanner`: slides the banner in and out, and reports its state. */
export function AnimatedBanner({ isShown, children, onChange }: AnimatedBannerProps) {
  // Measured by `onLayout`. The banner slides in when its height is known.
  const [height, setHeight] = useState(0);
  const { progress, isMoving, isHidden } = useShowAnimation(isShown && height > 0);
  const isBlocked = useSyncExternalStore(subscribe, isLightBoxOpen);
  const { top } = useSafeAreaInsets();
  const state = isHidden && !isShown ? 'hidden' : isMoving ? 'moving' : 'visible';
  useLayoutEffect(() => onChange(state), [state, onChange]);
  if (state === 'hidden') return null;

  // Starts with the height of the status bar: the banner, not the app, now fills the area behind the status bar.
  const bannerHeight = progress.interpolate({ inputRange: [0, 1], outputRange: [top, top + height] });
  return (
    <Animated.View
      {...(isBlocked ? inertProps : undefined)}
      style={[styles.banner, { height: bannerHeight }, isMoving && styles.untouchable]}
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
  banner: {
    overflow: 'hidden',
    backgroundColor: Colors.primary,
    // Separates two banners above each other.
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.second,
  },
  content: { position: 'absolute', bottom: 0, width: '100%' },
  untouchable: { pointerEvents: 'none' },
  dimmed: { ...StyleSheet.absoluteFill, backgroundColor: Colors.translucentModalBackground },
});
