/*
 * Tests the images that the glyph module collects, with a mocked `drawGlyph` whose address shows
 * the font and name. The module is loaded anew before each test, so that its state can't pass from
 * one test to the next.
 */
import type { DrawGlyph } from '@/platform/glyphs/types';
import type * as Glyphs from './glyphs';

const mockDrawGlyph = jest.fn<ReturnType<DrawGlyph>, Parameters<DrawGlyph>>();
jest.mock('@/platform/glyphs', () => ({ drawGlyph: mockDrawGlyph }));

let glyphs: typeof Glyphs;

beforeEach(() => {
  jest.resetModules();
  // Has to follow `resetModules`, or the module of the previous test would be returned. The import
  // above is only a type and loads nothing.
  glyphs = jest.requireActual('./glyphs');
  mockDrawGlyph.mockImplementation(async (font, name) => ({ uri: `${font}/${name}` }));
});

it('draws the glyphs anew when a screen asks for them before they are there', async () => {
  const log = jest.spyOn(console, 'log').mockImplementation();
  expect(glyphs.getAsset()).toEqual({});
  expect(log.mock.calls).toEqual([['No singleton - getAssets()']]);

  // `setImmediate` runs after the pending promise callbacks, so the mocked drawings have settled
  // by then.
  await new Promise(setImmediate);
  expect(Object.keys(glyphs.getAsset())).toHaveLength(61);
  expect(glyphs.getAsset()).toMatchObject({
    close: { uri: 'SimpleLineIcons/close' },
    store: { uri: 'MaterialIcons/store' },
    truck: { uri: 'FontAwesome/truck' },
  });
  expect(log).toHaveBeenCalledTimes(1);
});

it('leaves out the whole font of a glyph that fails, and keeps the others', async () => {
  mockDrawGlyph.mockImplementation(async (font, name) => {
    if (name === 'wallet') throw new Error('No such glyph');
    return { uri: `${font}/${name}` };
  });
  await glyphs.getAssets();
  expect(Object.keys(glyphs.getAsset())).toEqual(
    expect.arrayContaining(['recycle', 'times-circle', 'truck', 'search', 'store']),
  );
  expect(glyphs.getAsset()).not.toHaveProperty('home');
});
