import type { ReactNode } from 'react';
import { Animated, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { Touchable } from '@/ui/kit/Touchable';
import { VemoText } from '@/ui/kit/VemoText';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { usePresence } from './usePresence';

const HEIGHT = 50;

function openCode() {
  const scene = RouteManager.currentScene();
  const hasLightBox = scene !== RouteManager.sceneBeneath();
  if (!hasLightBox && scene !== RouteManager.fastPassQR) RouteManager.route(RouteManager.fastPassQR);
}

/** While the customer may enter a shop at a booked time, a band says so above the app, which makes room for it. */
export function FastPassAlertBanner({ children }: { children: ReactNode }) {
  const isActive = useAppSelector(({ FastPassReducer }) => FastPassReducer.isActive);
  const { amount, isMoving, isGone } = usePresence(isActive);
  const insets = useSafeAreaInsets();
  // The band takes over the room behind the phone's status bar, at once; from there it grows.
  const height = amount.interpolate({ inputRange: [0, 1], outputRange: [insets.top, insets.top + HEIGHT] });
  return (
    <>
      {!isGone && (
        <Animated.View style={[styles.band, { height }]}>
          <StatusBar barStyle="light-content" />
          <Touchable accessibilityRole="button" onPress={openCode} style={styles.button}>
            <VemoText center color={Colors.white} fontWeight="600" maxFontSizeMultiplier={1.2} numberOfLines={2}>
              {strings('fastPass.alertView')}
            </VemoText>
          </Touchable>
        </Animated.View>
      )}
      <SafeAreaInsetsContext.Provider value={isGone ? insets : { ...insets, top: 0 }}>
        <View style={[styles.app, isMoving && styles.moving]}>{children}</View>
      </SafeAreaInsetsContext.Provider>
    </>
  );
}

const styles = StyleSheet.create({
  band: { justifyContent: 'flex-end', overflow: 'hidden', backgroundColor: Colors.primary },
  button: { height: HEIGHT, alignItems: 'center', justifyContent: 'center', paddingHorizontal: Style.PADDING },
  app: { flex: 1 },
  moving: { pointerEvents: 'none' },
});
