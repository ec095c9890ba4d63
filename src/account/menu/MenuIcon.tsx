/*
 * Draws the picture of a menu entry in a fixed square. The app's icon is there from the start, and
 * a configured image lies over it and reports through `onLoad` when the icon can go. If the image
 * fails to load, the icon simply stays.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Glyph, TintedImage, localAssets } from '@/ui/assets';
import { DeliveryConditions } from '@/ui/kit/icons';
import { TextColors } from '@/ui/theme/textColors';
import type { MenuImageName, MenuRow } from './menu.rows';

export const ICON_SIZE = 24;

const iconProps = { color: TextColors.quiet, size: ICON_SIZE };

function BuiltInIcon({ image }: { image: MenuImageName }) {
  if (image === 'deliveryConditions')
    return <DeliveryConditions fill={iconProps.color} height={iconProps.size} width={iconProps.size} />;
  // Names that aren't in `localAssets` are drawn as glyphs.
  return image in localAssets ? (
    <TintedImage {...iconProps} source={localAssets[image as keyof typeof localAssets]} />
  ) : (
    <Glyph {...iconProps} name={image} />
  );
}

/** Icon of a menu entry. A configured image keeps its colours, and replaces the app's icon once it is loaded. */
export function MenuIcon({ image, imageUrl }: Pick<MenuRow, 'image' | 'imageUrl'>) {
  // Holds the address that has loaded instead of a flag. When `imageUrl` changes from A to B,
  // `loaded` is still A, so the app's icon returns until B has loaded.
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
