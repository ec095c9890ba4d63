/*
 * Shows the picture of a banner above a product list, and dispatches `pressListBanner` when a
 * tappable banner is pressed.
 */
import { Image, Pressable, StyleSheet } from 'react-native';
import { useAppDispatch, useAppSelector } from '@/app/store';
import { usePress } from '@/ui/kit/usePress';
import { Style } from '@/ui/theme';
import { isTappable } from '../banners/banners.actions';
import { type Banner, bannerTitle, getImageUrl } from '../banners/banners.rules';
import { pressListBanner } from './productsList.actions';

/**
 * The screen also passes this height to the grid, which calculates its row positions from it. The
 * banner must therefore be exactly this high, including its vertical padding: with a device height
 * of 800, that is 160.
 */
export const LIST_BANNER_HEIGHT = Style.DEVICE_HEIGHT / 5;

/** Banner above a product list. */
export function ProductsListBannerHeader({ banner }: { banner: Banner }) {
  const dispatch = useAppDispatch();
  const host = useAppSelector(({ AppReducer }) => AppReducer.iconsBaseHost);
  // A banner that isn't tappable is disabled and announced as an image, so screen readers don't
  // offer an action.
  return (
    <Pressable
      accessibilityRole={isTappable(banner) ? 'button' : 'image'}
      aria-label={bannerTitle(banner)}
      disabled={!isTappable(banner)}
      onPress={usePress(() => dispatch(pressListBanner(banner)))}
      style={styles.banner}
    >
      <Image resizeMode="contain" source={{ uri: `${host}${getImageUrl(banner)}` }} style={styles.picture} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  banner: { height: LIST_BANNER_HEIGHT, paddingVertical: 4 },
  picture: { width: '100%', height: '100%' },
});
