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

type Look = {
  resizeMode?: ImageResizeMode;
  /** Behind the placeholder. */
  placeholderColor?: string;
  placeholderImage?: ImageSourcePropType;
  stylesImagePlaceholder?: StyleProp<ImageStyle>;
};

type AsyncImageProps = Look & {
  source?: ImageSourcePropType | null;
  /** The picture's box. It must have a size, so that nothing moves when the picture arrives. */
  style: StyleProp<ViewStyle>;
  callBackError?: () => void;
  onLoaded?: () => void;
};

const Placeholder = ({ resizeMode, placeholderColor, placeholderImage, stylesImagePlaceholder }: Look) => (
  <Image
    resizeMode={resizeMode}
    source={placeholderImage}
    style={[styles.fill, stylesImagePlaceholder, { backgroundColor: placeholderColor }]}
  />
);

type PictureProps = Look & { source: ImageSourcePropType; onError?: () => void; onLoaded?: () => void };

function Attempt({ source, onError, onLoaded, isFirst, ...look }: PictureProps & { isFirst: boolean }) {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const fail = () => {
    setState('failed');
    onError?.();
  };
  const load = () => {
    setState('loaded');
    onLoaded?.();
  };
  const drawable = useImageSource(source, fail);
  if (state === 'failed') return <Placeholder {...look} />;
  return (
    <>
      {state === 'loading' && (isFirst ? <Loading isDecoration /> : <Placeholder {...look} />)}
      {drawable !== undefined && (
        <Image onError={fail} onLoad={load} resizeMode={look.resizeMode} source={drawable} style={styles.fill} />
      )}
    </>
  );
}

function Picture({ onError, ...props }: PictureProps) {
  const [tries, onFailed] = useImageRetry();
  const fail = () => {
    onFailed();
    onError?.();
  };
  return <Attempt key={tries} {...props} isFirst={tries === 0} onError={fail} />;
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
  const look = { resizeMode, placeholderColor, ...placeholder };
  return (
    <View style={[styles.box, style]}>
      {source && !isEmpty(source) ? (
        // A new source starts afresh: the key lets nothing of the old one stay.
        <Picture key={JSON.stringify(source)} onError={callBackError} onLoaded={onLoaded} source={source} {...look} />
      ) : (
        <Placeholder {...look} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  fill: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});
