import type { ImageSourcePropType } from 'react-native';

/** The source from which the picture can be drawn, once there is one. */
export const useImageSource = (source: ImageSourcePropType, _onError: () => void): ImageSourcePropType | undefined =>
  source;
