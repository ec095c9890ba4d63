import type { RootState } from '@/app/store';

/** The smaller sizes of a product's picture: for a list of products, and for a line of the cart. */
export type PictureSize = 'product_list' | 'product_item';

/** Where a product's picture is found by its file name; at its full size, unless another is given. */
export function pictureAddress({ AppReducer }: RootState, name: string, size?: PictureSize): string {
  const { imagesBaseHost, imagesPaths, imagesResolutions } = AppReducer;
  if (!name) return '';
  const folder = size ? `${imagesResolutions?.[size] ?? ''}/` : '';
  return `${imagesBaseHost}${imagesPaths?.products ?? ''}${folder}${name}`;
}
