/*
 * Draws a banner's image inside a pressable area and replaces it with a grey box, then the
 * banner's title, while the image is missing. The outer component decides whether the banner
 * reacts to taps and how screen readers announce it; the inner one tracks loading and retries. Two
 * keys control remounting: a new `uri` resets all loading state, whereas a new try replaces just
 * the image element.
 */
import { useState } from 'react';
import { Image, Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { usePress } from '@/ui/kit/usePress';
import { useImageRetry } from '@/ui/kit/useImageRetry';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { isTappable } from './banners.actions';
import { type Banner, bannerTitle } from './banners.rules';

type BannerImageProps = {
  banner: Banner;
  uri: string;
  onPress: () => void;
  /** Must contain a size: the image itself has none. */
  style: StyleProp<ViewStyle>;
};

type RetryingImageProps = { uri: string; title: string };

/** Shows a grey box until the image has loaded, and the title if it can't be loaded. */
function RetryingImage({ uri, title }: RetryingImageProps) {
  // Stays `failed` during a retry, so the title remains readable until `onLoad` reports success
  // and removes the placeholder.
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  // `tries` is the key of the image: when it changes, React mounts a new image element, which
  // requests the same `uri` again.
  const [tries, onFailed] = useImageRetry();
  const fail = () => {
    setState('failed');
    onFailed();
  };
  return (
    <>
      {state !== 'loaded' && (
        <View style={styles.placeholder}>
          {state === 'failed' && (
            <Text numberOfLines={3} style={styles.title}>
              {title}
            </Text>
          )}
        </View>
      )}
      <Image
        key={tries}
        onError={fail}
        onLoad={() => setState('loaded')}
        resizeMode="contain"
        source={{ uri }}
        style={styles.image}
      />
    </>
  );
}

/**
 * The `uri` is also the key of the inner component. Without it, a banner that gets another image
 * would keep `loaded` or `failed` from the previous one.
 */
export function BannerImage({ banner, uri, onPress, style }: BannerImageProps) {
  // A banner that can't be opened is disabled and announced as an image, so screen readers don't
  // promise an action.
  const canOpen = isTappable(banner);
  const title = bannerTitle(banner);
  return (
    <Pressable
      accessibilityRole={canOpen ? 'button' : 'image'}
      aria-label={title}
      disabled={!canOpen}
      onPress={usePress(onPress)}
      style={style}
    >
      <RetryingImage key={uri} title={title} uri={uri} />
    </Pressable>
  );
}

/**
 * The image is laid over the placeholder and takes up no space in the layout. Removing the
 * placeholder after loading therefore doesn't move the image.
 */
const styles = StyleSheet.create({
  placeholder: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: Style.PADDING,
    backgroundColor: Colors.grayCart,
  },
  title: { textAlign: 'center', fontSize: Style.FONT_SIZE_TITLE, fontWeight: '700', color: Colors.primary },
  image: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});
