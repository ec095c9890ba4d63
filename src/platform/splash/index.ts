import * as SplashScreen from 'expo-splash-screen';

/** The native launch screen, visible while the app's code loads. */
export const launchScreen = {
  keep: (): void => void SplashScreen.preventAutoHideAsync().catch(() => undefined),
  hide: (): void => SplashScreen.hide(),
};
