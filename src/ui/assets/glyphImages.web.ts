import type { ImageURISource } from 'react-native';
import outlines from './glyphOutlines.json';
import type { glyphImages as phoneImages } from './glyphImages';
import { toSvg } from './outline';

const images = Object.entries(outlines).map(([name, outline]) => [
  name,
  { uri: `data:image/svg+xml;utf8,${toSvg(outline)}` },
]);

/** Browsers get the icons as data URLs, which need no requests. */
export const glyphImages = Object.fromEntries(images) as Record<keyof typeof phoneImages, ImageURISource>;
