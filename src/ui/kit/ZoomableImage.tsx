/*
 * Puts an image that loads from a URL into a view with zoom gestures, and gives the name for
 * screen readers to a wrapper around the image.
 */
import { StyleSheet, View } from 'react-native';
import { localAssets } from '@/ui/assets';
import { Colors } from '@/ui/theme/colors';
import { AsyncImage } from './AsyncImage';
import { ZoomableView } from './ZoomableView';

type ZoomableImageProps = {
  url: string;
  /** Name for screen readers. */
  name: string;
};

/** Image that fills its parent and can be zoomed. */
export const ZoomableImage = ({ url, name }: ZoomableImageProps) => (
  <ZoomableView>
    <View accessibilityRole="image" accessible aria-label={name} style={styles.image}>
      <AsyncImage
        placeholderColor={Colors.white}
        placeholderImage={localAssets.imgPlaceholder}
        source={{ uri: url }}
        style={styles.image}
      />
    </View>
  </ZoomableView>
);

/**
 * Shared by the wrapper and the image, so that both fill the space they get.
 */
const styles = StyleSheet.create({ image: { flex: 1 } });
