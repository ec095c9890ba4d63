import { type ReactNode, Suspense, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { lazyComponent } from '@/app/router/lazyScreen';
import type { BannerState } from './AnimatedBanner';
import { useIsLowWindow } from './useIsLowWindow';

const AnimatedBanner = lazyComponent('AnimatedBanner');

type TopBannerProps = { isShown: boolean; banner: ReactNode; children: ReactNode };

/**
 * Shows a banner at the top of the screen, and moves the app below it. A low window hides the banner. The app ignores
 * taps during the animation, because its controls move.
 */
export function TopBanner({ isShown: isRequested, banner, children }: TopBannerProps) {
  const isShown = !useIsLowWindow() && isRequested;
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  const [state, setState] = useState<BannerState>('hidden');
  const insets = useSafeAreaInsets();
  return (
    <>
      {wasShown && (
        <Suspense fallback={null}>
          <AnimatedBanner isShown={isShown} onChange={setState}>
            {banner}
          </AnimatedBanner>
        </Suspense>
      )}
      <SafeAreaInsetsContext.Provider value={state === 'hidden' ? insets : { ...insets, top: 0 }}>
        <View style={[styles.app, state === 'moving' && styles.untouchable]}>{children}</View>
      </SafeAreaInsetsContext.Provider>
    </>
  );
}

const styles = StyleSheet.create({
  app: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
});
