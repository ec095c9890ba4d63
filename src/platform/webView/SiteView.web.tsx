import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Spinner } from '@/ui/kit/Spinner';
import { Colors } from '@/ui/theme/colors';
import { createErrorListenerHtml } from './pageHead';
import type { SiteViewComponent } from './types';

/** How long a loaded page may take to send its URL, in milliseconds. */
const URL_TIMEOUT = 1000;

/** Reports scripts that can't be loaded, and the page's URL. The sandbox's pages report their URLs themselves. */
const reportingScripts = `${createErrorListenerHtml("parent.postMessage({ isFailed: true }, '*')")}
<script>parent.postMessage({ visited: location.href }, '*')</script>`;

/**
 * Browsers hide the URL of another site's frame, so the page sends it. A loaded page that sends nothing is taken for
 * the browser's own page about a network error.
 */
export const SiteView: SiteViewComponent = ({
  url,
  html,
  title,
  onVisit,
  onFailed,
  isScrollDisabled = false,
  style,
}) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const hasSentUrl = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isLoading, setIsLoading] = useState(true);

  useEffect(() => {
    const receive = ({ data, source }: MessageEvent) => {
      if (source !== frame.current?.contentWindow) return;
      if (data?.isFailed === true) onFailed();
      const visited: unknown = data?.visited;
      if (typeof visited !== 'string') return;
      hasSentUrl.current = true;
      onVisit(visited);
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  }, [onFailed, onVisit]);

  useEffect(() => () => clearTimeout(timer.current), []);

  const endLoading = () => {
    setIsLoading(false);
    clearTimeout(timer.current);
    const checkUrl = () => {
      if (!hasSentUrl.current) onFailed();
      hasSentUrl.current = false;
    };
    if (hasSentUrl.current) checkUrl();
    else timer.current = setTimeout(checkUrl, URL_TIMEOUT);
  };

  return (
    <View style={style ?? styles.page}>
      <iframe
        onLoad={endLoading}
        ref={frame}
        sandbox="allow-forms allow-scripts"
        scrolling={isScrollDisabled ? 'no' : undefined}
        src={url}
        srcDoc={html === undefined ? undefined : reportingScripts + html}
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
