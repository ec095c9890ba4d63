export { SiteView } from './SiteView';
import { StyleSheet, View } from 'react-native';
import { useTextScale } from '@/platform/textScale';
import { createPageHead } from './pageHead';
import type { HtmlViewComponent } from './types';

/**
 * Makes links open outside of the app. Without the base URL, a link within the page would open the app in the frame.
 */
const externalLinksHtml = `<base href="about:srcdoc"><script>
addEventListener('click', ({ target }) => {
  const link = target.closest('a[href]');
  if (!link || !/^https?:/.test(link.href)) return;
  link.target = '_blank';
  link.rel = 'noopener';
}, true);
</script>`;

export const HtmlView: HtmlViewComponent = ({ html, title, script = '' }) => {
  const fontSizeStyle = `<style>html { font-size: ${100 * useTextScale()}% }</style>`;
  return (
    <View style={styles.page}>
      <iframe
        sandbox="allow-scripts allow-popups allow-popups-to-escape-sandbox"
        srcDoc={createPageHead(script) + fontSizeStyle + externalLinksHtml + html}
        style={{ flex: 1, border: 0 }}
        title={title}
      />
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
