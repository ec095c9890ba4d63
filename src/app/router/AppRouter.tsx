/*
 * Mounts the navigation container around `SceneTree` and connects it to the code that navigates
 * from outside React. Its effects hand the store to the login guard and the navigator to
 * `RouteManager`, attach the Android back handler, and start the prefetch. They run after the
 * first render, and the container gets the same initial state on later renders.
 */
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'react-redux';
import { onBackAndroid } from '@/app/bars/onBackAndroid';
import type { RootState } from '@/app/store';
import { onHardwareBack } from '@/platform/backButton';
import { restoreLostFocus } from '@/platform/focus';
import { Colors } from '@/ui/theme/colors';
import { RouteManager, setNavigator } from './RouteManager';
import { SceneTree } from './containers';
import { setUpLoginGuard } from './loginGuard';
import { loadScreens } from './lazyScreen';
import { navigation } from './navigation';
import { navigator } from './navigator';
import { createInitialState } from './navigationState';
import { trackVisibleScene } from './visibleSince';

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: Colors.white, primary: Colors.primary },
};

/** Delay after the home has opened, in milliseconds: the home loads its own data first. */
const PREFETCH_DELAY = 2000;

/** Loads all other screens soon after the home has opened. Returns a function that stops it. */
function prefetchScreens() {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stop = navigation.addListener('state', () => {
    // A timer that has fired keeps its value, so one visit to the home schedules the prefetch and
    // later state changes return here.
    if (timer || RouteManager.sceneBehindLightBox() !== RouteManager.home) return;
    timer = setTimeout(() => void loadScreens().catch(() => {}), PREFETCH_DELAY);
  });
  return () => {
    stop();
    clearTimeout(timer);
  };
}

/** The app's navigation. Mount it only once. */
export function AppRouter() {
  // Passed uncalled, so the state isn't computed again on later renders.
  const [initialState] = useState(createInitialState);
  const store = useStore<RootState>();
  // Until this effect runs, `RouteManager` has no navigator to open scenes with, and its default
  // guard asks nobody to log in.
  useEffect(() => {
    setUpLoginGuard(store);
    setNavigator(navigator);
    return onHardwareBack(onBackAndroid);
  }, [store]);
  useEffect(restoreLostFocus, []);
  useEffect(trackVisibleScene, []);
  useEffect(prefetchScreens, []);

  return (
    <NavigationContainer documentTitle={{ enabled: false }} initialState={initialState} ref={navigation} theme={theme}>
      <SceneTree />
    </NavigationContainer>
  );
}
