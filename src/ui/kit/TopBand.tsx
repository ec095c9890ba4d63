import { type ReactNode, useEffect, useState, useSyncExternalStore } from 'react';
import { Animated, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { RouteManager } from '@/app/router/RouteManager';
import { navigation } from '@/app/router/navigation';
import { Colors } from '@/ui/theme/colors';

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
/** While a light box is open, as for the app beneath it. */
const unreachable = { 'aria-hidden': true, inert: true };

type TopBandProps = { isShown: boolean; band: ReactNode; children: ReactNode };

/**
 * A band above the app, which makes room for it: nothing is covered. While it comes or goes, nobody's tap counts,
 * since it was aimed at what stood there a moment ago.
 */
export function TopBand({ isShown, band, children }: TopBandProps) {
  // Known once the band's content has been drawn, out of sight.
  const [height, setHeight] = useState(0);
  const { amount, isMoving, isGone } = usePresence(isShown && height > 0);
  const isBlocked = useSyncExternalStore(subscribe, hasLightBox);
  const insets = useSafeAreaInsets();
  const isDrawn = isShown || !isGone;
  // It takes over the room behind the phone's status bar at once, and grows from there.
  const place = amount.interpolate({ inputRange: [0, 1], outputRange: [insets.top, insets.top + height] });
  return (
    <>
      {isDrawn && (
        <Animated.View
          {...(isBlocked ? unreachable : undefined)}
          style={[styles.band, { height: place }, isMoving && styles.untouchable]}
        >
          <StatusBar barStyle="light-content" />
          <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={styles.content}>
            {band}
          </View>
          {isBlocked && <View style={styles.dimmed} />}
        </Animated.View>
      )}
      <SafeAreaInsetsContext.Provider value={isDrawn ? { ...insets, top: 0 } : insets}>
        <View style={[styles.app, isMoving && styles.untouchable]}>{children}</View>
      </SafeAreaInsetsContext.Provider>
    </>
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
  app: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  dimmed: { ...StyleSheet.absoluteFill, backgroundColor: Colors.translucentModalBackground },
});
