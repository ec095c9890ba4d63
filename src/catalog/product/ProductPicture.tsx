import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAppSelector } from '@/app/store';
import { Colors } from '@/ui/theme/colors';
import { PictureLayers } from './PictureLayers';
import { type PictureSize, pictureUrl } from './pictureUrl';

type ProductPictureProps = {
  /** File name from `getProductMainImage` or `getProductImages`. Empty if there is no image. */
  name: string;
  /** Full size by default. */
  size?: PictureSize;
  /** Size that is probably cached. It is shown until the image has loaded. */
  preview?: PictureSize;
  /** Must set a size, so that the layout doesn't shift when the image loads. */
  style: StyleProp<ViewStyle>;
};

/** Image of a product. Shows a placeholder while it loads, and if it is missing or broken. */
export function ProductPicture({ name, size, preview, style }: ProductPictureProps) {
  const picture = useAppSelector((state) => pictureUrl(state, name, size));
  const seen = useAppSelector((state) => (preview ? pictureUrl(state, name, preview) : ''));
  return (
    <View style={[styles.box, style]}>
      <PictureLayers uris={[seen, picture].filter(Boolean)} />
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden', backgroundColor: Colors.white } });
