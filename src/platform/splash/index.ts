import * as SplashScreen from 'expo-splash-screen';

/** The picture that the phone shows while the app's code loads. */
export const launchScreen = {
  keep: (): void => void SplashScreen.preventAutoHideAsync().catch(() => undefined),
  hide: (): void => SplashScreen.hide(),
};
