/*
 * Fills the screen with the image from the scene's parameters and reads nothing from the store.
 * The close button comes after the image, so it is drawn on top of it, and the top inset keeps it
 * below the status bar.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FloatingCloseButton } from '@/ui/kit/FloatingCloseButton';
import { ZoomableImage } from '@/ui/kit/ZoomableImage';
import { Colors } from '@/ui/theme/colors';
import type { ProductGalleryParams } from '../scenes';

/** Full-screen product image that can be zoomed. */
export function ProductGalleryScreen({ image, title }: ProductGalleryParams) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <ZoomableImage name={title} url={image} />
      <FloatingCloseButton containerStyle={{ top }} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.white } });
