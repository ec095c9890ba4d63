import { useEffect, useState } from 'react';
import type { ImageSourcePropType, ImageURISource } from 'react-native';
import type { IconFont } from '@/platform/glyphs/types';
import { Colors } from '@/ui/theme/colors';
import { getAsset, getIcon } from './glyphs';
import { GlyphMaps, glyphSets, type GlyphName } from './glyphSets';
import { Tinted } from './Tinted';

type Props = {
  readonly name: GlyphName | (string & {});
  readonly size: number;
  readonly color: string;
  /** The font that has the glyph: the line icons, unless the app's own glyphs come from another. */
  readonly font?: IconFont;
};

const includes = (font: IconFont, name: string): name is GlyphName => glyphSets[font].some((known) => known === name);

const fontOf = (name: string): IconFont =>
  Object.values(GlyphMaps).find((font) => includes(font, name)) ?? GlyphMaps.SIMPLE_LINE_ICONS;

/** The app's own picture of the glyph, or else one that is drawn now. */
function useGlyph({ name, size, font = fontOf(name) }: Props): ImageSourcePropType | undefined {
  const own = includes(font, name) ? getAsset()[name] : undefined;
  const isMissing = own === undefined;
  const [drawn, setDrawn] = useState<ImageURISource>();

  useEffect(() => {
    let isShown = isMissing;
    if (isMissing) {
      getIcon(name, size, Colors.white, font).then(
        (image) => isShown && setDrawn(image),
        () => isShown && setDrawn(undefined),
      );
    }
    return () => {
      isShown = false;
    };
  }, [isMissing, name, size, font]);

  return own ?? drawn;
}

/** One glyph of an icon font, in a colour. */
export const Glyph = (props: Props) => <Tinted color={props.color} size={props.size} source={useGlyph(props)} />;
