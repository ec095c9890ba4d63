import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadStatus } from '@/ui/kit/LoadStatus';
import { TOUCH_SIZE } from '@/ui/kit/Touchable';
import type { LeafletMap } from './LeafletMap';
import { MarkerList } from './MarkerList';
import type { MapComponent } from './types';

/** Loads the map's code, which is large, with the first map. */
export const MapView: MapComponent = (props) => {
  const [state, setState] = useState<{ Map?: typeof LeafletMap; hasFailed?: boolean }>({});
  const needsLoading = !state.Map && !state.hasFailed;

  useEffect(() => {
    if (!needsLoading) return;
    import('./LeafletMap').then(
      (loaded) => setState({ Map: loaded.LeafletMap }),
      () => setState({ hasFailed: true }),
    );
  }, [needsLoading]);

  if (state.Map) return <state.Map {...props} onLoadFailed={() => setState({ hasFailed: true })} />;
  if (!state.hasFailed) return <LoadStatus isLoading />;
  return (
    <>
      <MarkerList markers={props.markers} />
      <View style={styles.failure}>
        <LoadStatus failure="networkError" isInline onRetry={() => setState({})} />
      </View>
    </>
  );
};

// Leaves space for the buttons that float at the right of the map.
const styles = StyleSheet.create({ failure: { paddingRight: 2 * TOUCH_SIZE } });
