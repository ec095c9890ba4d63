import * as SplashScreen from 'expo-splash-screen';

/** The native launch screen. After `keep`, it stays visible until `hide` is called. */
export const launchScreen = {
  keep: (): void => void SplashScreen.preventAutoHideAsync().catch(() => undefined),
  hide: (): void => SplashScreen.hide(),
};
