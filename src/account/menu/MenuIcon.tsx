import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Glyph, TintedImage, localAssets } from '@/ui/assets';
import { DeliveryConditions } from '@/ui/kit/icons';
import { TextColors } from '@/ui/theme/textColors';
import type { MenuImage, MenuRow } from './menu.rows';

export const ICON_SIZE = 24;

const iconStyle = { color: TextColors.quiet, size: ICON_SIZE };

function BuiltInIcon({ image }: { image: MenuImage }) {
  if (image === 'deliveryConditions')
    return <DeliveryConditions fill={iconStyle.color} height={iconStyle.size} width={iconStyle.size} />;
  return image in localAssets ? (
    <TintedImage {...iconStyle} source={localAssets[image as keyof typeof localAssets]} />
  ) : (
    <Glyph {...iconStyle} name={image} />
  );
}

/** Icon of a menu entry. A configured image keeps its colours, and replaces the app's icon once it is loaded. */
export function MenuIcon({ image, imageUrl }: Pick<MenuRow, 'image' | 'imageUrl'>) {
  const [loaded, setLoaded] = useState<string>();
  return (
    <View aria-hidden style={styles.box}>
      {imageUrl && loaded === imageUrl ? null : <BuiltInIcon image={image} />}
      {imageUrl ? (
        <Image
          onLoad={() => setLoaded(imageUrl)}
          resizeMode="contain"
          source={{ uri: imageUrl }}
          style={StyleSheet.absoluteFill}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ box: { width: ICON_SIZE, height: ICON_SIZE } });
