import { ZoomablePicture } from '@/ui/kit/ZoomablePicture';
import type { RatingGalleryParams } from '../scenes';

/** The photo of somebody who works in a shop. */
export const RatingGalleryScreen = ({ image }: RatingGalleryParams) => <ZoomablePicture address={image} />;
