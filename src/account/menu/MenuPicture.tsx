/*
 * Shows a tinted shape of the app in a square of fixed size, and swaps it for the chain's picture
 * when that has arrived. Both occupy the same box, so the swap doesn't move the layout around it.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Glyph, Tinted, localAssets } from '@/ui/assets';
import { DeliveryConditions } from '@/ui/kit/icons';
import { TextColors } from '@/ui/theme/textColors';
import type { MenuImage, MenuRow } from './menu.rows';

export const PICTURE_SIZE = 24;

const look = { color: TextColors.quiet, size: PICTURE_SIZE };

function Shape({ image }: { image: MenuImage }) {
  // Has a component of its own, so it must be handled before the lookup in `localAssets` and the
  // fallback to a glyph.
  if (image === 'deliveryConditions')
    return <DeliveryConditions fill={look.color} height={look.size} width={look.size} />;
  return image in localAssets ? (
    <Tinted {...look} source={localAssets[image as keyof typeof localAssets]} />
  ) : (
    <Glyph {...look} name={image} />
  );
}

/** A picture of the chain's own keeps its colours. Until it has come, the app's stands in its place. */
export function MenuPicture({ image, imageUrl }: Pick<MenuRow, 'image' | 'imageUrl'>) {
  // The last address that finished loading. Comparing it with the current `imageUrl` keeps a
  // picture loaded earlier from hiding the shape while a new one is still on its way.
  const [loaded, setLoaded] = useState<string>();
  return (
    <View aria-hidden style={styles.box}>
      {imageUrl && loaded === imageUrl ? null : <Shape image={image} />}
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

const styles = StyleSheet.create({ box: { width: PICTURE_SIZE, height: PICTURE_SIZE } });
