import type { CSSProperties, SyntheticEvent } from 'react';
import { localAssets } from '@/ui/assets';
import type { PictureLayers as PhonePictureLayers } from './PictureLayers';

const fill: CSSProperties = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' };

/** A browser draws a frame for a broken picture. */
const hide = ({ currentTarget }: SyntheticEvent<HTMLElement>) => {
  currentTarget.hidden = true;
};

/** Plain pictures: in the browser those of React Native measure themselves, which slows down a list of hundreds. */
export const PictureLayers: typeof PhonePictureLayers = ({ uris }) => (
  <>
    <img alt="" src={String(localAssets.imgPlaceholder)} style={{ ...fill, objectFit: 'scale-down' }} />
    {uris.map((uri) => (
      <img
        alt=""
        decoding="async"
        draggable={false}
        key={uri}
        onError={hide}
        src={uri}
        style={{ ...fill, objectFit: 'contain' }}
      />
    ))}
  </>
);
