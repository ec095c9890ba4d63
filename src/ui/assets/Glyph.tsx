import { useEffect, useState } from 'react';
import type { ImageURISource } from 'react-native';
import type { IconFont } from '@/platform/glyphs/types';
import { Colors } from '@/ui/theme/colors';
import { getIcon } from './glyphs';
import { GlyphMaps, bundledGlyphNames, type GlyphName } from './glyphSets';
import { BundledGlyph } from './BundledGlyph';
import { TintedImage } from './TintedImage';

type Props = {
  readonly name: GlyphName | (string & {});
  readonly size: number;
  readonly color: string;
  /** Icon font. Default: the one that contains the bundled icon with this name, otherwise Simple Line Icons. */
  readonly font?: IconFont;
};

const isBundledIn = (font: IconFont, name: string): name is GlyphName =>
  bundledGlyphNames[font].some((known) => known === name);

const findFont = (name: string): IconFont =>
  Object.values(GlyphMaps).find((font) => isBundledIn(font, name)) ?? GlyphMaps.SIMPLE_LINE_ICONS;

/** Icon that doesn't ship with the app: its image is drawn on the device, from the icon font. */
function GeneratedGlyph({ name, size, color, font }: Required<Props>) {
  const [image, setImage] = useState<ImageURISource>();

  useEffect(() => {
    let isShown = true;
    getIcon(name, size, Colors.white, font).then(
      (image) => isShown && setImage(image),
      () => isShown && setImage(undefined),
    );
    return () => {
      isShown = false;
    };
  }, [name, size, font]);

  return <TintedImage color={color} size={size} source={image} />;
}

/** Icon of an icon font. `size` is in points. */
export function Glyph({ name, size, color, font = findFont(name) }: Props) {
  if (isBundledIn(font, name)) return <BundledGlyph color={color} name={name} size={size} />;
  return <GeneratedGlyph color={color} font={font} name={name} size={size} />;
}
