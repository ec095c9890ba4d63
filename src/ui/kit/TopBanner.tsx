import { type ReactNode, Suspense, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';
import { lazyScreen } from '@/app/router/load';
import type { BandState } from './AnimatedBanner';

const AnimatedBanner = lazyScreen('AnimatedBanner');

type TopBannerProps = { isShown: boolean; band: ReactNode; children: ReactNode };

/**
 * A band above the app, which makes room for it: nothing is covered. While it comes or goes, nobody's tap counts,
 * since it was aimed at what stood there a moment ago.
 */
export function TopBanner({ isShown, band, children }: TopBannerProps) {
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  const [state, setState] = useState<BandState>('gone');
  const insets = useSafeAreaInsets();
  return (
    <>
      {wasShown && (
        <Suspense fallback={null}>
          <AnimatedBanner isShown={isShown} onChange={setState}>
            {band}
          </AnimatedBanner>
        </Suspense>
      )}
      <SafeAreaInsetsContext.Provider value={state === 'gone' ? insets : { ...insets, top: 0 }}>
        <View style={[styles.app, state === 'moving' && styles.untouchable]}>{children}</View>
      </SafeAreaInsetsContext.Provider>
    </>
  );
}

const styles = StyleSheet.create({
  app: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
});
