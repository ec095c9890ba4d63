/*
 * Tests where `Glyph` gets its image: from the bundled icons, or from the mocked `drawGlyph`,
 * whose address shows the requested font and name.
 */
import { act, render } from '@testing-library/react-native';
import { Image } from 'react-native';
import type { DrawGlyph, IconFont } from '@/platform/glyphs/types';
import { Glyph } from './Glyph';
import { getAsset } from './glyphs';

const mockDrawGlyph: DrawGlyph = async (font, name) => ({ uri: `${font}/${name}` });
jest.mock('@/platform/glyphs', () => ({
  // Jest moves this mock above the constant. The wrapper reads `mockDrawGlyph` only when an icon
  // is drawn, and by then it exists.
  drawGlyph: (...glyph: Parameters<DrawGlyph>) => mockDrawGlyph(...glyph),
}));

it.each<[string, IconFont | undefined, object | number]>([
  ['basket-loaded', undefined, getAsset()['basket-loaded']],
  ['search', undefined, getAsset().search],
  ['search', 'FontAwesome', { uri: 'FontAwesome/search' }],
  ['heart', undefined, { uri: 'SimpleLineIcons/heart' }],
])('renders the icon "%s" of the font %s', async (name, font, source) => {
  const screen = render(<Glyph name={name} font={font} size={25} color="red" />);
  // Lets the promise of a drawn image settle, so that its state is rendered.
  await act(async () => {});
  expect(screen.UNSAFE_getByType(Image).props).toMatchObject({ source, tintColor: 'red' });
});
