/*
 * Draws one banner of the home and, on a tap, dispatches `pressHomeBanner`, which decides where it
 * leads.
 */
import { useAppDispatch, useAppSelector } from '@/app/store';
import { BannerImage } from '../banners/BannerImage';
import { type Banner, getImageUrl } from '../banners/banners.rules';
import { pressHomeBanner } from './home.actions';
import { rowStyles } from './metrics';

export function HomeBanner({ banner }: { banner: Banner }) {
  const dispatch = useAppDispatch();
  // The selector builds a string, which compares by value, so other changes in the store don't
  // cause a render.
  const folder = useAppSelector(
    ({ AppReducer }) => `${AppReducer.imagesBaseHost}${AppReducer.imagesPaths?.home_banners ?? ''}`,
  );
  return (
    <BannerImage
      banner={banner}
      onPress={() => dispatch(pressHomeBanner(banner))}
      style={rowStyles.banner}
      uri={`${folder}${getImageUrl(banner)}`}
    />
  );
}
