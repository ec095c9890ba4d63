import type { ImageSourcePropType } from 'react-native';

/** Returns the source to render. Only the browser version may have to fetch the image first. */
export const useImageSource = (source: ImageSourcePropType, _onError: () => void): ImageSourcePropType | undefined =>
  source;
