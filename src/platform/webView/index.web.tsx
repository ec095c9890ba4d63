import { StyleSheet, View } from 'react-native';
import { pageHead } from './pageHead';
import type { HtmlViewComponent } from './types';

const openLinksOutside = `<script>
addEventListener('click', ({ target }) => {
  const link = target.closest('a[href]');
  if (!link || link.getAttribute('href').startsWith('#')) return;
  link.target = '_blank';
  link.rel = 'noopener';
}, true);
</script>`;

export const HtmlView: HtmlViewComponent = ({ html, title, script = '', style }) => (
  <View style={[styles.page, style]}>
    <iframe
      sandbox="allow-scripts allow-popups allow-popups-to-escape-sandbox"
      srcDoc={pageHead(script) + openLinksOutside + html}
      style={{ flex: 1, border: 0 }}
      title={title}
    />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
