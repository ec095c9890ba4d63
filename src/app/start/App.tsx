/*
 * Starts the app: loading the module creates the store, begins to restore the saved state and sets
 * up platform services, and `App` then renders the providers, overlays and router. Until the
 * translations, the restored state and the analytics setting are ready, `App` shows only a plain
 * page, later with a spinner. The store lives outside the component, so the prefetch, the deep
 * links and the restart after a crash can use it without the `Provider`.
 */
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { AppCrashBoundary } from '@/app/crash/AppCrashBoundary';
import { prefetchGateData } from '@/app/gate/gate';
import { listenToDeepLinks } from '@/app/links/deepLinks';
import { LoaderOverlay } from '@/app/loader/LoaderOverlay';
import { AppRouter } from '@/app/router/AppRouter';
import { createAppStore } from '@/app/store';
import { CmsBlockOverlay } from '@/content/cms/CmsBlockOverlay';
import { FastPassAlertBanner } from '@/instore/fastPass/FastPassAlertBanner';
import { TrackingDeliveryBanner } from '@/orders/tracking/TrackingDeliveryBanner';
import { analytics } from '@/platform/analytics';
import { addTicketFont } from '@/platform/fonts';
import { usageRecorder } from '@/platform/recorder';
import { restartApp } from '@/platform/restart';
import { settings } from '@/platform/settings';
import { launchScreen } from '@/platform/splash';
import { initTranslations } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';

// Create the store when this file loads, to restore the saved state as early as possible.
const { store, persistor } = createAppStore();
// The prefetch waits because restoring replaces the whole state: anything fetched into the store
// earlier would be lost. `restored` also resolves when restoring has failed, so the prefetch runs
// in that case too.
void persistor.restored.then(() => store.dispatch(prefetchGateData()));
launchScreen.keep();
addTicketFont();
usageRecorder.start({ key: settings.UX_CAM, schematic: true, tagScreens: true, improvedCapture: false });

async function loadBeforeFirstScreen() {
  // Keep analytics off until the customer's consent is known.
  await Promise.all([analytics.setCollection(false), initTranslations(), persistor.restored]);
  usageRecorder.setUserProperty('cart_subtotal', '0');
}

/**
 * The restart waits until the reset state has been saved, since the next start restores what is on
 * the device. With `finally`, the app restarts even if clearing fails.
 */
const clearFetchedDataAndRestart = () => void persistor.clearFetchedData().finally(restartApp);

/** Milliseconds until the spinner appears, so that it doesn't flash during a fast start. */
const SPINNER_DELAY = 300;

function StartSpinner() {
  const [isVisible, setIsVisible] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsVisible(true), SPINNER_DELAY);
    // If the start takes 200 ms, the component unmounts before the 300 ms are over, and this
    // cancels the timer.
    return () => clearTimeout(timer);
  }, []);
  if (!isVisible) return <View style={styles.page} />;
  return (
    <View style={styles.page}>
      <View style={styles.busy}>
        <ActivityIndicator color={Colors.primary} />
      </View>
    </View>
  );
}

export function App() {
  const [isReady, setIsReady] = useState(false);

  useEffect(() => {
    // Listening doesn't wait for the loading, so a link that arrives in the meantime already has
    // its listener.
    const stopListening = store.dispatch(listenToDeepLinks());
    void loadBeforeFirstScreen().then(() => setIsReady(true));
    return stopListening;
  }, []);

  // The router mounts only after the restore has ended, so its scenes don't render first with
  // initial values and then again with the saved ones.
  if (!isReady) return <StartSpinner />;
  // The crash boundary is inside the `Provider` but around the overlays and the router, so the
  // store outlives a crash in them.
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <StatusBar style="dark" />
        <AppCrashBoundary onRestart={clearFetchedDataAndRestart}>
          <LoaderOverlay>
            <FastPassAlertBanner>
              <TrackingDeliveryBanner>
                <AppRouter />
              </TrackingDeliveryBanner>
              <CmsBlockOverlay />
            </FastPassAlertBanner>
          </LoaderOverlay>
        </AppCrashBoundary>
      </SafeAreaProvider>
    </Provider>
  );
}

const styles = StyleSheet.create({
  // Same color as the splash screen, to avoid a flash.
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.primary },
  busy: {
    width: 160,
    height: 60,
    marginBottom: 10,
    borderRadius: 10,
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
});
