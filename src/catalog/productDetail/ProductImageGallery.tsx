/*
 * Shows a large product image and, below it, thumbnails that work as radio buttons. The selected
 * position is the only local state; the image name follows from it at each render, and the URL is
 * looked up in the store by that name. Pressing the large image opens the gallery scene with the
 * same URL.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RouteManager } from '@/app/router/RouteManager';
import { useAppSelector } from '@/app/store';
import { Touchable } from '@/ui/kit/Touchable';
import { useIsLowWindow } from '@/ui/kit/useIsLowWindow';
import { strings } from '@/ui/texts';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';
import { getProductImageUrl } from '../product/productImageUrl';
import { getProductImages, getProductMainImage } from '../product/product.rules';
import type { Product } from '../product/product.state';
import { ProductImage } from '../product/ProductImage';

type ThumbnailsProps = { names: readonly string[]; chosen: number; onChoose: (index: number) => void };

/**
 * Positions count from 0 but are announced from 1: the first of three thumbnails is read as 1 of
 * 3. The names serve as React keys, so they have to differ within a product.
 */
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
        <ProductImage name={name} style={styles.fill} />
      </Touchable>
    ))}
  </View>
);

/** Large product image that opens the zoom. If there are several images, their thumbnails select one. */
export function ProductImageGallery({ product }: { product: Product | null }) {
  // Stores the product object along with the position, so no effect is needed for the reset. If
  // position 2 was chosen and a refetch delivers a new object, the comparison fails and the same
  // render already uses position 0.
  const [choice, setChoice] = useState<{ product: Product | null; index: number }>();
  const names = getProductImages(product);
  // Reset the selection when the product's data changes: its images may be different.
  const index = choice?.product === product ? choice.index : 0;
  // Falls back to the main image if there is no name at this position, for example if the list is
  // empty.
  const name = names[index] ?? getProductMainImage(product);
  // Without a URL there is nothing to zoom, so the large image is disabled and hidden from screen
  // readers.
  const image = useAppSelector((state) => getProductImageUrl(state, name));
  const isLow = useIsLowWindow();
  return (
    <View style={[styles.block, isLow && styles.low]}>
      <Touchable
        accessibilityRole="button"
        aria-hidden={!image}
        aria-label={product?.name}
        disabled={!image}
        onPress={() => RouteManager.route(RouteManager.productGallery, { image, title: product?.name ?? '' })}
        style={[styles.main, isLow && styles.lowMain]}
      >
        <ProductImage name={name} preview="product_list" style={styles.fill} />
      </Touchable>
      {names.length > 1 && (
        <Thumbnails chosen={index} names={names} onChoose={(chosen) => setChoice({ product, index: chosen })} />
      )}
    </View>
  );
}

const GAP = 8;
const THUMBNAIL_SIZE = 56;
/**
 * Height of the name, the price, the first option and the buttons, which should fit on the screen together with the
 * images.
 */
const DETAILS_HEIGHT = 360;

/**
 * With a height of 640, `block` gets min(320, 280) = 280, which leaves the 360 for the details;
 * with 800 it gets min(400, 440) = 400. Four thumbnails take 4 * 56 + 3 * 8 = 248, and a fifth
 * would need 312, so it wraps.
 */
const styles = StyleSheet.create({
  block: { minHeight: Math.min(Style.DEVICE_HEIGHT / 2, Style.DEVICE_HEIGHT - DETAILS_HEIGHT), gap: GAP },
  low: { minHeight: 0 },
  main: { flex: 1, minHeight: Style.DEVICE_HEIGHT / 4 },
  lowMain: { flex: undefined, height: 160, minHeight: 0 },
  fill: { width: '100%', height: '100%' },
  // At most four in a row.
  thumbnails: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignSelf: 'center',
    justifyContent: 'center',
    gap: GAP,
    maxWidth: 4 * THUMBNAIL_SIZE + 3 * GAP,
  },
  thumbnail: {
    width: THUMBNAIL_SIZE,
    height: THUMBNAIL_SIZE,
    padding: 3,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: Colors.grayHeader,
  },
  chosen: { borderColor: Colors.primary },
});
