import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/app/store';
import { SiteView } from '@/platform/webView';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { strings } from '@/ui/texts';
import { Colors } from '@/ui/theme/colors';
import type { Shop } from '../shops/shop.state';

const nothing = () => undefined;

/** Web page with a graph of how crowded the shop is during the day. */
export function AffluenceGraph({ shop }: { shop: Shop }) {
  const start = useAppSelector(({ AppReducer }) => AppReducer.fastPass?.graphic_url);
  const [isLost, setIsLost] = useState(false);
  if (!start) return null;
  return (
    <View style={styles.frame}>
      {isLost ? (
        <LoadStatus failure="networkError" onRetry={() => setIsLost(false)} />
      ) : (
        <SiteView
          isStill
          onFailed={() => setIsLost(true)}
          onVisit={nothing}
          style={styles.graph}
          title={strings('title.affluence')}
          url={`${start}${shop.store_code ?? ''}`}
        />
      )}
    </View>
  );
}

const HEIGHT = 240;

const styles = StyleSheet.create({
  graph: { height: HEIGHT },
  frame: {
    width: '80%',
    minHeight: HEIGHT,
    alignSelf: 'center',
    borderWidth: 1,
    borderColor: Colors.grayLineSoft,
    borderRadius: 8,
    overflow: 'hidden',
  },
});
