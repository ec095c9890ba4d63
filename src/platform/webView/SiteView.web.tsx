import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '@/ui/kit/Spinner';
import { Colors } from '@/ui/theme/colors';
import { watchScripts } from './pageHead';
import type { SiteViewComponent } from './types';

/** How long a loaded page may take to send its URL, in milliseconds. */
const GRACE = 1000;

/** Sends the page's URL to the app, as the sandbox's pages do. */
const watch = `${watchScripts("parent.postMessage({ isFailed: true }, '*')")}
<script>parent.postMessage({ visited: location.href }, '*')</script>`;

/**
 * Browsers hide the URL of another site's frame, so the page sends it. A loaded page that sends nothing is the
 * browser's own page about a network error.
 */
export const SiteView: SiteViewComponent = ({ url, html, title, onVisit, onFailed, isStill = false, style }) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const hasSpoken = useRef(false);
  const patience = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isLoading, setIsLoading] = useState(true);

  useEffect(() => {
    const receive = ({ data, source }: MessageEvent) => {
      if (source !== frame.current?.contentWindow) return;
      if (data?.isFailed === true) onFailed();
      const visited: unknown = data?.visited;
      if (typeof visited !== 'string') return;
      hasSpoken.current = true;
      onVisit(visited);
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [onFailed, onVisit]);

  useEffect(() => () => clearTimeout(patience.current), []);

  const endLoading = () => {
    setIsLoading(false);
    clearTimeout(patience.current);
    const judge = () => {
      if (!hasSpoken.current) onFailed();
      hasSpoken.current = false;
    };
    if (hasSpoken.current) judge();
    else patience.current = setTimeout(judge, GRACE);
  };

  return (
    <View style={style ?? styles.page}>
      <iframe
        onLoad={endLoading}
        ref={frame}
        sandbox="allow-forms allow-scripts"
        scrolling={isStill ? 'no' : undefined}
        src={url}
        srcDoc={html === undefined ? undefined : watch + html}
        style={{ flex: 1, border: 0 }}
        title={title}
      />
      {isLoading && (
        <View style={styles.loading}>
          <Spinner />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1 },
  loading: { ...StyleSheet.absoluteFill, backgroundColor: Colors.white },
});
