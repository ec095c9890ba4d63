import { ZoomablePicture } from '@/ui/kit/ZoomablePicture';
import type { RatingGalleryParams } from '../scenes';

/** Enlarged photo of an employee. */
export const RatingGalleryScreen = ({ image }: RatingGalleryParams) => <ZoomablePicture address={image} />;
