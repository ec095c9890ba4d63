import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import type { LeafletMap } from './LeafletMap';
import { MarkerList } from './MarkerList';
import type { MapComponent } from './types';

/** What draws a map is large: it comes with the first one. */
export const MapView: MapComponent = (props) => {
  const [drawing, setDrawing] = useState<{ Map?: typeof LeafletMap; isLost?: boolean }>({});
  const isAwaited = !drawing.Map && !drawing.isLost;

  useEffect(() => {
    if (!isAwaited) return;
    import('./LeafletMap').then(
      (loaded) => setDrawing({ Map: loaded.LeafletMap }),
      () => setDrawing({ isLost: true }),
    );
  }, [isAwaited]);

  if (drawing.Map) return <drawing.Map {...props} onLost={() => setDrawing({ isLost: true })} />;
  if (!drawing.isLost) return <LoadStatus isLoading />;
  return (
    <>
      <MarkerList markers={props.markers} />
      <View style={styles.lost}>
        <LoadStatus failure="networkError" isLine onRetry={() => setDrawing({})} />
      </View>
    </>
  );
};

// What floats over a map at its right stands beside it.
const styles = StyleSheet.create({ lost: { paddingRight: 2 * TOUCH_SIZE } });
