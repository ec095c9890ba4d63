import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import { links } from '@/platform/links';
import { settings } from '@/platform/settings';
import { Spinner } from '@/ui/kit/Spinner';
import { Colors } from '@/ui/theme/colors';
import { parseOtherAppLink } from './otherAppLink';
import { createErrorListenerHtml } from './pageHead';
import type { SiteViewComponent } from './types';

/**
 * Returns true for URLs that open within the view: `https` pages, documents without a server, and the pages of the
 * backend, which has no certificate on a developer's computer.
 */
const opensInWebView = (pageUrl: string) =>
  /^(https|about|blob|data):/.test(pageUrl) || pageUrl.startsWith(new URL(settings.BASE_URL).origin);

/**
 * Opens the app that a page links to, such as the bank's, or else the link's fallback page. Without either, it only
 * logs the failure: some pages open such a link just to try whether the app is installed, and continue without it.
 */
async function openOtherApp(link: string, showPage: (url: string) => void) {
  const { appUrl, fallbackUrl } = parseOtherAppLink(link);
  try {
    if (!appUrl) throw new Error('Unsafe link');
    await links.open(appUrl);
  } catch (error) {
    console.log('No app opens the link of a page', error);
    if (fallbackUrl) showPage(fallbackUrl);
  }
}

const renderLoading = () => (
  <View style={styles.loading}>
    <Spinner />
  </View>
);

/**
 * True if the server has no page to show. Responses with another status may contain a page with instructions, such as
 * one about a refused card.
 */
const isPageUnavailable = (status: number) => status === 404 || status >= 500;

const errorListenerHtml = createErrorListenerHtml("window.ReactNativeWebView.postMessage('failed')");

export const SiteView: SiteViewComponent = ({
  url,
  html,
  title,
  onVisit,
  onFailed,
  isScrollDisabled = false,
  style,
}) => {
  const view = useRef<WebView<object>>(null);
  const showPage = (page: string) => view.current?.injectJavaScript(`location.href = ${JSON.stringify(page)}; true`);
  return (
    <View style={style ?? styles.page}>
      <WebView
        accessibilityLabel={title}
        nestedScrollEnabled
        // The phone ends the web view's process when it runs out of memory.
        onContentProcessDidTerminate={onFailed}
        onError={onFailed}
        onHttpError={({ nativeEvent: { url: pageUrl, statusCode } }) => {
          if (!isPageUnavailable(statusCode)) return;
          // Reports the URL first, because it alone may already tell the result of a payment.
          onVisit(pageUrl);
          onFailed();
        }}
        onMessage={html === undefined ? undefined : onFailed}
        onNavigationStateChange={(page) => onVisit(page.url)}
        onRenderProcessGone={onFailed}
        onShouldStartLoadWithRequest={({ url: pageUrl, isTopFrame }) => {
          // `isTopFrame` is never false on Android.
          if (isTopFrame === false || opensInWebView(pageUrl)) return true;
          void openOtherApp(pageUrl, showPage);
          return false;
        }}
        originWhitelist={['*']}
        ref={view}
        renderLoading={renderLoading}
        scrollEnabled={!isScrollDisabled}
        // New windows open in this view, as on iPhones.
        setSupportMultipleWindows={false}
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={false}
        source={html === undefined ? { uri: url } : { html: errorListenerHtml + html, baseUrl: '' }}
        startInLoadingState
      />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  loading: { ...StyleSheet.absoluteFill, backgroundColor: Colors.white },
});
