export type * from './types';
export { SiteView } from './SiteView';
import { useState } from 'react';
import { PixelRatio, Platform, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { WebView } from 'react-native-webview';
import { links } from '@/platform/links';
import { createPageHead } from './pageHead';
import type { HtmlViewComponent } from './types';

/** Applies the phone's font size. Android does this automatically. */
const createFontSizeStyle = () =>
  Platform.OS === 'ios' ? `html { -webkit-text-size-adjust: ${PixelRatio.getFontScale() * 100}% }` : '';

export const HtmlView: HtmlViewComponent = ({ html, title, script = '', onLinkFailed }) => {
  const { bottom } = useSafeAreaInsets();
  const [reloadCount, setReloadCount] = useState(0);
  // The phone ends the web view's process when it runs out of memory.
  const reload = () => setReloadCount((count) => count + 1);
  const openOutside = (url: string) => void links.open(url).catch(onLinkFailed);
  const phoneStyles = `<style>body { padding-bottom: ${bottom}px } ${createFontSizeStyle()}</style>`;
  return (
    <WebView
      accessibilityLabel={title}
      key={reloadCount}
      onContentProcessDidTerminate={reload}
      onOpenWindow={({ nativeEvent }) => openOutside(nativeEvent.targetUrl)}
      onRenderProcessGone={reload}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        // `isTopFrame` is never false on Android.
        if (isTopFrame === false || url.startsWith('about:')) return true;
        openOutside(url);
        return false;
      }}
      originWhitelist={['*']}
      source={{ html: createPageHead(script) + phoneStyles + html, baseUrl: '' }}
      style={styles.page}
    />
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
