import type { CSSProperties, SyntheticEvent } from 'react';
import { localAssets } from '@/ui/assets';
import { useImageRetry } from '@/ui/kit/useImageRetry';
import type { ImageLayers as PhoneImageLayers } from './ImageLayers';

const fillStyle: CSSProperties = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' };

function ImageLayer({ uri }: { uri: string }) {
  const [tries, onFailed] = useImageRetry();
  const fail = ({ currentTarget }: SyntheticEvent<HTMLElement>) => {
    // Hide a broken image: some browsers draw a frame around it.
    currentTarget.hidden = true;
    onFailed();
  };
  return (
    <img
      alt=""
      decoding="async"
      draggable={false}
      key={tries}
      onError={fail}
      src={uri}
      style={{ ...fillStyle, objectFit: 'contain' }}
    />
  );
}

/** Uses plain `img` elements in the browser: React Native's images measure themselves, which slows down long lists. */
export const ImageLayers: typeof PhoneImageLayers = ({ uris }) => (
  <>
    <img alt="" src={String(localAssets.imgPlaceholder)} style={{ ...fillStyle, objectFit: 'scale-down' }} />
    {uris.map((uri) => (
      <ImageLayer key={uri} uri={uri} />
    ))}
  </>
);
