import { Image, type ImageSourcePropType } from 'react-native';

type TintedProps = { source?: ImageSourcePropType; size: number; color: string };

/** Image in a single color: only its transparency counts. `size` is in points. */
export const Tinted = ({ source, size, color }: TintedProps) => (
  <Image resizeMode="contain" source={source} style={{ width: size, height: size }} tintColor={color} />
);
