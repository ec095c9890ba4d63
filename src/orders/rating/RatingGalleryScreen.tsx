import { ZoomableImage } from '@/ui/kit/ZoomableImage';
import type { RatingGalleryParams } from '../scenes';

/** Enlarged photo of an employee. */
export const RatingGalleryScreen = ({ image }: RatingGalleryParams) => <ZoomableImage url={image} />;
