import type { RootState } from '@/app/store';

/** Smaller sizes of a product image. */
export type ImageSize = 'product_list' | 'product_item';

/** Returns the URL of a product image, at full size by default. Returns an empty string without a file name. */
export function getProductImageUrl({ AppReducer }: RootState, name: string, size?: ImageSize): string {
  const { imagesBaseHost, imagesPaths, imagesResolutions } = AppReducer;
  if (!name) return '';
  const folder = size ? `${imagesResolutions?.[size] ?? ''}/` : '';
  return `${imagesBaseHost}${imagesPaths?.products ?? ''}${folder}${name}`;
}
