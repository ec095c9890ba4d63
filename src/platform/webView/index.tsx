export type * from './types';
import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { links } from '@/platform/links';
import { pageStyle } from './pageStyle';
import type { HtmlViewComponent } from './types';

const openOutside = (url: string) => {
  links.open(url).catch((error: unknown) => console.log('No app opens', url, error));
};

export const HtmlView: HtmlViewComponent = ({ html, title, script = '', style }) => (
  <WebView
    accessibilityLabel={title}
    // What a script leaves as its last value must be one that can be sent to the app.
    injectedJavaScript={`${script}\n;true;`}
    onOpenWindow={({ nativeEvent }) => openOutside(nativeEvent.targetUrl)}
    onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
      // Android doesn't tell the frame: it only asks for the page's own.
      if (isTopFrame === false || url.startsWith('about:')) return true;
      openOutside(url);
      return false;
    }}
    originWhitelist={['*']}
    source={{ html: pageStyle + html, baseUrl: '' }}
    style={[styles.page, style]}
  />
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
