import type { StyleProp, ViewStyle } from 'react-native';
import { useAppSelector } from '@/app/store';
import { localAssets } from '@/ui/assets';
import { AsyncImage } from '@/ui/kit/AsyncImage';
import { Colors } from '@/ui/theme/colors';

type PostImageProps = {
  /** File name. A placeholder is shown without it. */
  name?: string;
  style: StyleProp<ViewStyle>;
};

export function PostImage({ name, style }: PostImageProps) {
  const folder = useAppSelector(
    ({ AppReducer }) => `${AppReducer.imagesBaseHost}${AppReducer.imagesPaths?.blog_path ?? ''}`,
  );
  return (
    <AsyncImage
      placeholderColor={Colors.grayCart}
      placeholderImage={localAssets.imgPlaceholder}
      resizeMode="cover"
      source={name ? { uri: `${folder}${name}` } : undefined}
      style={[{ backgroundColor: Colors.grayCart }, style]}
    />
  );
}
