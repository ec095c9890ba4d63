import { Image, StyleSheet } from 'react-native';
import { localAssets } from '@/ui/assets';

type PictureLayersProps = { uris: readonly string[] };

/** Pictures that cover a placeholder, and then one another, as they come. */
export const PictureLayers = ({ uris }: PictureLayersProps) => (
  <>
    <Image resizeMode="center" source={localAssets.imgPlaceholder} style={styles.fill} />
    {uris.map((uri) => (
      <Image key={uri} resizeMode="contain" source={{ uri }} style={styles.fill} />
    ))}
  </>
);

const styles = StyleSheet.create({
  fill: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});
