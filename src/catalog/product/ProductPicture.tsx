import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { Colors } from '@/ui/theme/colors';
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

const Placeholder = () => <Image resizeMode="center" source={localAssets.imgPlaceholder} style={styles.fill} />;

function Picture({ uri, preview }: { uri: string; preview?: string }) {
  const [isLoaded, setIsLoaded] = useState(false);
  return (
    <>
      {!isLoaded && <Placeholder />}
      {!isLoaded && preview ? <Image resizeMode="contain" source={{ uri: preview }} style={styles.fill} /> : null}
      <Image onLoad={() => setIsLoaded(true)} resizeMode="contain" source={{ uri }} style={styles.fill} />
    </>
  );
}

/** A product's picture. A placeholder stands for one that is on its way, absent or broken. */
export function ProductPicture({ name, size, preview, style }: ProductPictureProps) {
  const uri = useAppSelector((state) => pictureAddress(state, name, size));
  const seen = useAppSelector((state) => (preview ? pictureAddress(state, name, preview) : undefined));
  return (
    <View style={[styles.box, style]}>{uri ? <Picture key={uri} preview={seen} uri={uri} /> : <Placeholder />}</View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', backgroundColor: Colors.white },
  fill: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});
