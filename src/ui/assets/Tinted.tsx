import { Image, type ImageSourcePropType } from 'react-native';

type TintedProps = { source?: ImageSourcePropType; size: number; color: string };

/** A picture's shape, in a colour. */
export const Tinted = ({ source, size, color }: TintedProps) => (
  <Image resizeMode="contain" source={source} style={{ width: size, height: size }} tintColor={color} />
);
