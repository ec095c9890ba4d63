import { Image, type ImageSourcePropType } from 'react-native';

type TintedImageProps = { source?: ImageSourcePropType; size: number; color: string };

/** Image in a single color, which replaces all colors of `source`. `size` is in points. */
export const TintedImage = ({ source, size, color }: TintedImageProps) => (
  <Image resizeMode="contain" source={source} style={{ width: size, height: size }} tintColor={color} />
);
