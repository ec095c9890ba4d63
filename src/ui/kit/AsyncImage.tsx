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
  resizeMode?: ImageResizeMode;
  /** Behind the placeholder. */
  placeholderColor?: string;
  placeholderImage?: ImageSourcePropType;
  stylesImagePlaceholder?: StyleProp<ImageStyle>;
};

type AsyncImageProps = DisplayOptions & {
  source?: ImageSourcePropType | null;
  /** The picture's box. It must have a size, so that nothing moves when the picture arrives. */
  style: StyleProp<ViewStyle>;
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

/** A picture that turns a spinner while it loads, and shows the placeholder when there is nothing else to show. */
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
        // A new source starts afresh: the key lets nothing of the old one stay.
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
