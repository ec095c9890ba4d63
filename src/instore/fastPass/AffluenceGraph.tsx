import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { SiteView } from '@/platform/webView';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import type { Shop } from '../shops/shop.state';

const ignoreVisit = () => undefined;

/** Web page with a graph of how crowded the shop is. */
export function AffluenceGraph({ shop }: { shop: Shop }) {
  const graphUrl = useAppSelector(({ AppReducer }) => AppReducer.fastPass?.graphic_url);
  const [hasFailed, setHasFailed] = useState(false);
  if (!graphUrl) return null;
  return (
    <View style={styles.frame}>
      {hasFailed ? (
        <LoadStatus failure="networkError" onRetry={() => setHasFailed(false)} />
      ) : (
        <SiteView
          isScrollDisabled
          onFailed={() => setHasFailed(true)}
          onVisit={ignoreVisit}
          style={styles.graph}
          title={strings('title.affluence')}
          url={`${graphUrl}${shop.store_code ?? ''}`}
        />
      )}
    </View>
  );
}

const GRAPH_HEIGHT = 240;

const styles = StyleSheet.create({
  graph: { height: GRAPH_HEIGHT },
  frame: {
    width: '80%',
    minHeight: GRAPH_HEIGHT,
    alignSelf: 'center',
    borderWidth: 1,
    borderColor: Colors.grayLineSoft,
    borderRadius: 8,
    overflow: 'hidden',
  },
});
