import { StyleSheet } from 'react-native';
import { localAssets } from '@/ui/assets';
import { Colors } from '@/ui/theme/colors';
import { AsyncImage } from './AsyncImage';
import { ZoomableView } from './ZoomableView';

/** A picture that fills its place, to be looked at closely. */
export const ZoomableImage = ({ address }: { address: string }) => (
  <ZoomableView>
    <AsyncImage
      placeholderColor={Colors.white}
      placeholderImage={localAssets.imgPlaceholder}
      source={{ uri: address }}
      style={styles.picture}
    />
  </ZoomableView>
);

const styles = StyleSheet.create({ picture: { flex: 1 } });
