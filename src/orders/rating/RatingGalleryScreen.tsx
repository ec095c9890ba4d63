import { ZoomableImage } from '@/ui/kit/ZoomableImage';
import type { RatingGalleryParams } from '../scenes';

/** Enlarged photo of an employee. */
export const RatingGalleryScreen = ({ image, title }: RatingGalleryParams) => (
  <ZoomableImage name={title} url={image} />
);
