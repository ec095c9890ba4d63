import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAppSelector } from '@/app/store';
import { Colors } from '@/ui/theme/colors';
import { PictureLayers } from './PictureLayers';
import { type PictureSize, pictureAddress } from './pictureAddress';

type ProductPictureProps = {
  /** The picture's file, as `getProductMainImage` names it; empty when there is none. */
  name: string;
  /** The full size when absent. */
  size?: PictureSize;
  /** A size that the customer has seen already. It is shown until the picture has come. */
  preview?: PictureSize;
  /** The picture's box. It must have a size, so that nothing moves when the picture arrives. */
  style: StyleProp<ViewStyle>;
};

/** A product's picture. A placeholder stands for one that is on its way, absent or broken. */
export function ProductPicture({ name, size, preview, style }: ProductPictureProps) {
  const picture = useAppSelector((state) => pictureAddress(state, name, size));
  const seen = useAppSelector((state) => (preview ? pictureAddress(state, name, preview) : ''));
  return (
    <View style={[styles.box, style]}>
      <PictureLayers uris={[seen, picture].filter(Boolean)} />
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: 'hidden', backgroundColor: Colors.white } });
