import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { Touchable } from '@/ui/kit/Touchable';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { pictureAddress } from '../product/pictureAddress';
import { getProductImages, getProductMainImage } from '../product/product.rules';
import type { Product } from '../product/product.state';
import { ProductPicture } from '../product/ProductPicture';

type ThumbnailsProps = { names: readonly string[]; chosen: number; onChoose: (index: number) => void };

const Thumbnails = ({ names, chosen, onChoose }: ThumbnailsProps) => (
  <View accessibilityRole="radiogroup" style={styles.thumbnails}>
    {names.map((name, index) => (
      <Touchable
        accessibilityRole="radio"
        aria-checked={index === chosen}
        aria-label={strings('paginator.byIndex', { currentIndex: index + 1, arrayLength: names.length })}
        key={name}
        onPress={() => onChoose(index)}
        style={[styles.thumbnail, index === chosen && styles.chosen]}
      >
        <ProductPicture name={name} style={styles.fill} />
      </Touchable>
    ))}
  </View>
);

/** The product's pictures: a large one, which opens the zoom, and the others to choose from. */
export function ProductImageGallery({ product }: { product: Product | null }) {
  const [choice, setChoice] = useState<{ product: Product | null; index: number }>();
  const names = getProductImages(product);
  // Another record of the product may have other pictures.
  const index = choice?.product === product ? choice.index : 0;
  const name = names[index] ?? getProductMainImage(product);
  const image = useAppSelector((state) => pictureAddress(state, name));
  return (
    <View style={styles.block}>
      <Touchable
        accessibilityRole="button"
        aria-hidden={!image}
        aria-label={product?.name}
        disabled={!image}
        onPress={() => RouteManager.route(RouteManager.productGallery, { image })}
        style={styles.main}
      >
        <ProductPicture name={name} preview="product_list" style={styles.fill} />
      </Touchable>
      {names.length > 1 && (
        <Thumbnails chosen={index} names={names} onChoose={(chosen) => setChoice({ product, index: chosen })} />
      )}
    </View>
  );
}

const GAP = 8;
const THUMBNAIL = 56;
/** The name, the price, the first choice and the buttons, which are to be seen beside the pictures. */
const REST = 360;

const styles = StyleSheet.create({
  block: { minHeight: Math.min(Style.DEVICE_HEIGHT / 2, Style.DEVICE_HEIGHT - REST), gap: GAP },
  main: { flex: 1, minHeight: Style.DEVICE_HEIGHT / 4 },
  fill: { width: '100%', height: '100%' },
  // Four in a row.
  thumbnails: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignSelf: 'center',
    justifyContent: 'center',
    gap: GAP,
    maxWidth: 4 * THUMBNAIL + 3 * GAP,
  },
  thumbnail: {
    width: THUMBNAIL,
    height: THUMBNAIL,
    padding: 3,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: Colors.grayHeader,
  },
  chosen: { borderColor: Colors.second },
});
