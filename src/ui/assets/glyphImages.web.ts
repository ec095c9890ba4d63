import type { ImageURISource } from 'react-native';
import outlines from './glyphOutlines.json';
import type { glyphImages as rendered } from './glyphImages';
import { svgOf } from './outline';

const images = Object.entries(outlines).map(([name, outline]) => [
  name,
  { uri: `data:image/svg+xml;utf8,${svgOf(outline)}` },
]);

/** In the browser the glyphs come with the app's code: none is fetched. */
export const glyphImages = Object.fromEntries(images) as Record<keyof typeof rendered, ImageURISource>;
