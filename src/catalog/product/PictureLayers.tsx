/*
 * Stacks a local placeholder and one image per address in the same box, so that a later address in
 * `uris` lies on top.
 */
import { Image, StyleSheet } from 'react-native';
import { localAssets } from '@/ui/assets';
import { useImageRetry } from '@/ui/kit/useImageRetry';

type PictureLayersProps = { uris: readonly string[] };

function Layer({ uri }: { uri: string }) {
  // `tries` is the image's key: when it changes, React mounts a new `Image`, which requests the
  // same address again.
  const [tries, onFailed] = useImageRetry();
  return <Image key={tries} onError={onFailed} resizeMode="contain" source={{ uri }} style={styles.fill} />;
}

/** Pictures that cover a placeholder, and then one another, as they come. */
export const PictureLayers = ({ uris }: PictureLayersProps) => (
  <>
    <Image resizeMode="center" source={localAssets.imgPlaceholder} style={styles.fill} />
    {uris.map((uri) => (
      <Layer key={uri} uri={uri} />
    ))}
  </>
);

const styles = StyleSheet.create({
  fill: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});
