import { StyleSheet, View } from 'react-native';
import { pageStyle } from './pageStyle';
import type { HtmlViewComponent } from './types';

const openLinksOutside = `<script>
addEventListener('click', ({ target }) => {
  const link = target.closest('a[href]');
  if (!link || link.getAttribute('href').startsWith('#')) return;
  link.target = '_blank';
  link.rel = 'noopener';
}, true);
</script>`;

const runOnceLoaded = (script: string) =>
  `<script>addEventListener('load', () => { ${script.replaceAll('</', '<\\/')}\n});</script>`;

export const HtmlView: HtmlViewComponent = ({ html, title, script = '', style }) => (
  <View style={[styles.page, style]}>
    <iframe
      sandbox="allow-scripts allow-popups allow-popups-to-escape-sandbox"
      srcDoc={pageStyle + openLinksOutside + runOnceLoaded(script) + html}
      style={{ flex: 1, border: 0 }}
      title={title}
    />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
