import { act, render } from '@testing-library/react-native';
import { Image } from 'react-native';
import type { DrawGlyph, IconFont } from '@/platform/glyphs/types';
import { Glyph } from './Glyph';
import { getAssets } from './glyphs';

const mockDrawGlyph: DrawGlyph = async (font, name) => ({ uri: `${font}/${name}` });
jest.mock('@/platform/glyphs', () => ({
  drawGlyph: (...glyph: Parameters<DrawGlyph>) => mockDrawGlyph(...glyph),
}));

it.each<[string, IconFont | undefined, string]>([
  ['basket-loaded', undefined, 'SimpleLineIcons/basket-loaded'],
  ['search', undefined, 'MaterialIcons/search'],
  ['search', 'FontAwesome', 'FontAwesome/search'],
  ['heart', undefined, 'SimpleLineIcons/heart'],
])('draws "%s" of the font %s', async (name, font, uri) => {
  await getAssets();
  const screen = render(<Glyph name={name} font={font} size={25} color="red" />);
  await act(async () => {});
  expect(screen.UNSAFE_getByType(Image).props).toMatchObject({ source: { uri }, tintColor: 'red' });
});
