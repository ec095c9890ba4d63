export type * from './types';
export { SiteView } from './SiteView';
import { useState } from 'react';
import { PixelRatio, Platform, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { WebView } from 'react-native-webview';
import { links } from '@/platform/links';
import { pageHead } from './pageHead';
import type { HtmlViewComponent } from './types';

/** Android enlarges a page's letters by itself, as far as the phone's settings say. */
const letterSize = () =>
  Platform.OS === 'ios' ? `html { -webkit-text-size-adjust: ${PixelRatio.getFontScale() * 100}% }` : '';

export const HtmlView: HtmlViewComponent = ({ html, title, script = '', onLinkFailed, style }) => {
  const { bottom } = useSafeAreaInsets();
  const [openings, setOpenings] = useState(0);
  // The phone ends what draws the page when it needs the memory for another app.
  const openAgain = () => setOpenings((count) => count + 1);
  const openOutside = (url: string) => void links.open(url).catch(onLinkFailed);
  const phoneLook = `<style>body { padding-bottom: ${bottom}px } ${letterSize()}</style>`;
  return (
    <WebView
      accessibilityLabel={title}
      key={openings}
      onContentProcessDidTerminate={openAgain}
      onOpenWindow={({ nativeEvent }) => openOutside(nativeEvent.targetUrl)}
      onRenderProcessGone={openAgain}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        // Android doesn't tell the frame: it only asks for the page's own.
        if (isTopFrame === false || url.startsWith('about:')) return true;
        openOutside(url);
        return false;
      }}
      originWhitelist={['*']}
      source={{ html: pageHead(script) + phoneLook + html, baseUrl: '' }}
      style={[styles.page, style]}
    />
  );
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
