import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAppSelector } from '@/app/store';
import { Colors } from '@/ui/theme/colors';
import { ImageLayers } from './ImageLayers';
import { type ImageSize, getProductImageUrl } from './productImageUrl';

type ProductImageProps = {
  /** File name, for example from `getProductMainImage`. Empty if there is no image. */
  name: string;
  /** Full size by default. */
  size?: ImageSize;
  /** Size that is probably cached. It is shown until the image has loaded. */
  preview?: ImageSize;
  /** Must contain a size: the image itself has none. */
  style: StyleProp<ViewStyle>;
};

/** Image of a product. Shows a placeholder while it loads, and if it is missing or broken. */
export function ProductImage({ name, size, preview, style }: ProductImageProps) {
  const url = useAppSelector((state) => getProductImageUrl(state, name, size));
  const previewUrl = useAppSelector((state) => (preview ? getProductImageUrl(state, name, preview) : ''));
  return (
    <View style={[styles.box, style]}>
      <ImageLayers uris={[previewUrl, url].filter(Boolean)} />
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden', backgroundColor: Colors.white } });
