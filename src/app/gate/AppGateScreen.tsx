import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';
import type { AppStore } from '@/app/store';
import { launchScreen } from '@/platform/splash';
import { localAssets } from '@/ui/assets';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import { RetryNotice, UpdateNotice } from './GateNotice';
import { createGate } from './gate';
import type { GateState } from './gate.rules';
import { InitialOnboardingScreen } from './InitialOnboardingScreen';

const Splash = () => (
  <View style={styles.splash}>
    <Image aria-hidden resizeMode="cover" source={localAssets.imgBackgroundSplashScreen} style={styles.background} />
    <Image
      accessibilityLabel={strings('global.appName')}
      resizeMode="contain"
      source={localAssets.imgLogoLettersPrimary}
      style={styles.logo}
      tintColor={Colors.white}
    />
  </View>
);

/** First screen of the app. Opens the home, or shows why the app can't be used. */
export function AppGateScreen() {
  const store = useStore() as AppStore;
  const [state, setState] = useState<GateState>('LOADING');
  const [gate] = useState(() => createGate(store, setState));
  const isSplash = state === 'LOADING' || state === 'GLOBAL_CONFIG';

  useEffect(() => gate.open(), [gate]);

  // The cleanup hides the native launch screen when the splash screen isn't needed any more.
  useEffect(() => (isSplash ? launchScreen.hide : undefined), [isSplash]);

  switch (state) {
    case 'ONBOARDING':
      return <InitialOnboardingScreen onFinished={gate.checkNextView} />;
    case 'BLOCK':
      return <RetryNotice onRetry={gate.start} text={strings('global.messageBlockApp')} />;
    case 'WITHOUT_INTERNET':
      return <RetryNotice onRetry={gate.start} text={strings('global.messageWithoutInternetApp')} />;
    case 'UPDATE':
      return <UpdateNotice />;
    default:
      return <Splash />;
  }
}

const styles = StyleSheet.create({
  splash: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.primary },
  background: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  logo: { width: '63%', height: 100 },
});
