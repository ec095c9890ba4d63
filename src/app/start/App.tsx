import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { AppCrashBoundary } from '@/app/crash/AppCrashBoundary';
import { prefetchGateData } from '@/app/gate/gate';
import { listenToOpenedUrls } from '@/app/links/openedUrls';
import { LoaderOverlay } from '@/app/loader/LoaderOverlay';
import { AppRouter } from '@/app/router/AppRouter';
import { createAppStore } from '@/app/store';
import { CmsBlockOverlay } from '@/content/cms/CmsBlockOverlay';
import { FastPassAlertBanner } from '@/instore/fastPass/FastPassAlertBanner';
import { TrackingDeliveryBanner } from '@/orders/tracking/TrackingDeliveryBanner';
import { analytics } from '@/platform/analytics';
import { addFonts } from '@/platform/fonts';
import { recorder } from '@/platform/recorder';
import { restart } from '@/platform/restart';
import { settings } from '@/platform/settings';
import { launchScreen } from '@/platform/splash';
import { initTranslations } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';

// Created when this file loads: the saved state is read while the rest starts.
const { store, persistor } = createAppStore();
void persistor.restored.then(() => store.dispatch(prefetchGateData()));
launchScreen.keep();
addFonts();
recorder.start({ key: settings.UX_CAM, schematic: true, tagScreens: true, improvedCapture: false });

/** What must be there before the first screen: the saved state, too. */
async function prepare() {
  // Off until the customer's consent is known.
  await Promise.all([analytics.setCollection(false), initTranslations(), persistor.restored]);
  recorder.setUserProperty('cart_subtotal', '0');
}

const restartAfterCrash = () => void persistor.dropLoaded().finally(restart);

/** In milliseconds. What is ready sooner needs no sign of being busy, which would only flash. */
const PATIENCE = 300;

function Busy() {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  if (!isLong) return <View style={styles.page} />;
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
    const stopListening = store.dispatch(listenToOpenedUrls());
    void prepare().then(() => setIsReady(true));
    return stopListening;
  }, []);

  if (!isReady) return <Busy />;
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <StatusBar style="dark" />
        <AppCrashBoundary onRestart={restartAfterCrash}>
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
  // In the colour of the first screen, so that nothing flashes.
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
