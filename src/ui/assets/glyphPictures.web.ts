import type { ImageURISource } from 'react-native';
import outlines from './glyphOutlines.json';
import type { glyphPictures as rendered } from './glyphPictures';

/** In the browser the glyphs come with the app's code: none is fetched. */
export const glyphPictures: Record<keyof typeof rendered, ImageURISource> = outlines;
