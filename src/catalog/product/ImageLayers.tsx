import { Image, StyleSheet } from 'react-native';
import { localAssets } from '@/ui/assets';
import { useImageRetry } from '@/ui/kit/useImageRetry';

type ImageLayersProps = { uris: readonly string[] };

function ImageLayer({ uri }: { uri: string }) {
  const [tries, onFailed] = useImageRetry();
  return <Image key={tries} onError={onFailed} resizeMode="contain" source={{ uri }} style={styles.fill} />;
}

/** Stacks a placeholder and the given images. Each covers the previous one when it has loaded. */
export const ImageLayers = ({ uris }: ImageLayersProps) => (
  <>
    <Image resizeMode="center" source={localAssets.imgPlaceholder} style={styles.fill} />
    {uris.map((uri) => (
      <ImageLayer key={uri} uri={uri} />
    ))}
  </>
);

const styles = StyleSheet.create({
  fill: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});
