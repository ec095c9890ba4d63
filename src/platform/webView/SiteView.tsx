import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import { settings } from '@/platform/settings';
import { Spinner } from '@/ui/kit/Spinner';
import { Colors } from '@/ui/theme/colors';
import { watchScripts } from './pageHead';
import type { SiteViewComponent } from './types';

/** Where the page may lead; a backend on a developer's own computer has no certificate. */
const origins = ['https://*', 'git://*', new URL(settings.BASE_URL).origin];

const renderLoading = () => (
  <View style={styles.loading}>
    <Spinner />
  </View>
);

const watch = watchScripts("window.ReactNativeWebView.postMessage('failed')");

export const SiteView: SiteViewComponent = ({ url, html, title, onVisit, onFailed, isStill = false, style }) => (
  <View style={style ?? styles.page}>
    <WebView
      accessibilityLabel={title}
      nestedScrollEnabled
      onError={onFailed}
      onMessage={html === undefined ? undefined : onFailed}
      onNavigationStateChange={(page) => onVisit(page.url)}
      originWhitelist={origins}
      renderLoading={renderLoading}
      scrollEnabled={!isStill}
      // A page that opens a window goes on within this one, as it does on an iPhone.
      setSupportMultipleWindows={false}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      source={html === undefined ? { uri: url } : { html: watch + html, baseUrl: '' }}
      startInLoadingState
    />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  loading: { ...StyleSheet.absoluteFill, backgroundColor: Colors.white },
});
