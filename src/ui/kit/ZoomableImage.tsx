import { StyleSheet } from 'react-native';
import { localAssets } from '@/ui/assets';
import { Colors } from '@/ui/theme/colors';
import { AsyncImage } from './AsyncImage';
import { ZoomableView } from './ZoomableView';

/** Image that fills its parent and can be zoomed. */
export const ZoomableImage = ({ url }: { url: string }) => (
  <ZoomableView>
    <AsyncImage
      placeholderColor={Colors.white}
      placeholderImage={localAssets.imgPlaceholder}
      source={{ uri: url }}
      style={styles.image}
    />
  </ZoomableView>
);

const styles = StyleSheet.create({ image: { flex: 1 } });
