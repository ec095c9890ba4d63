import { useState } from 'react';
import {
  Image,
  type ImageResizeMode,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Loading } from './Loading';
import { useImageSource } from './useImageSource';
import { useImageRetry } from './useImageRetry';

type DisplayOptions = {
  /** Default: `contain`. */
  resizeMode?: ImageResizeMode;
  /** Background color of the placeholder. Default: light grey. */
  placeholderColor?: string;
  /** Image to show if `source` is missing or fails to load. */
  placeholderImage?: ImageSourcePropType;
  stylesImagePlaceholder?: StyleProp<ImageStyle>;
};

type AsyncImageProps = DisplayOptions & {
  source?: ImageSourcePropType | null;
  /** Style of the box that the image fills. The box needs a size. */
  style: StyleProp<ViewStyle>;
  /** Called after each failed attempt to load the image. */
  callBackError?: () => void;
  onLoaded?: () => void;
};

const Placeholder = ({ resizeMode, placeholderColor, placeholderImage, stylesImagePlaceholder }: DisplayOptions) => (
  <Image
    resizeMode={resizeMode}
    source={placeholderImage}
    style={[styles.fill, stylesImagePlaceholder, { backgroundColor: placeholderColor }]}
  />
);

type ImageLoaderProps = DisplayOptions & { source: ImageSourcePropType; onError?: () => void; onLoaded?: () => void };

function ImageLoader({ source, onError, onLoaded, isFirst, ...options }: ImageLoaderProps & { isFirst: boolean }) {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const fail = () => {
    setState('failed');
    onError?.();
  };
  const load = () => {
    setState('loaded');
    onLoaded?.();
  };
  const loadableSource = useImageSource(source, fail);
  if (state === 'failed') return <Placeholder {...options} />;
  return (
    <>
      {state === 'loading' && (isFirst ? <Loading isDecoration /> : <Placeholder {...options} />)}
      {loadableSource !== undefined && (
        <Image
          onError={fail}
          onLoad={load}
          resizeMode={options.resizeMode}
          source={loadableSource}
          style={styles.fill}
        />
      )}
    </>
  );
}

function RetryingImage({ onError, ...props }: ImageLoaderProps) {
  const [attempt, onFailed] = useImageRetry();
  const fail = () => {
    onFailed();
    onError?.();
  };
  return <ImageLoader key={attempt} {...props} isFirst={attempt === 0} onError={fail} />;
}

const isEmpty = (source: ImageSourcePropType): boolean =>
  typeof source === 'object' && (Array.isArray(source) ? source.length === 0 : !('uri' in source && source.uri));

/**
 * Image with a spinner during the first attempt to load it, and a placeholder if it has no source or fails. Retries
 * failed images.
 */
export function AsyncImage({
  source,
  style,
  callBackError,
  onLoaded,
  resizeMode = 'contain',
  placeholderColor = 'lightgrey',
  ...placeholder
}: AsyncImageProps) {
  const options = { resizeMode, placeholderColor, ...placeholder };
  return (
    <View style={[styles.box, style]}>
      {source && !isEmpty(source) ? (
        // The key resets the loading state and the retries when the source changes.
        <RetryingImage
          key={JSON.stringify(source)}
          onError={callBackError}
          onLoaded={onLoaded}
          source={source}
          {...options}
        />
      ) : (
        <Placeholder {...options} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  fill: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});
