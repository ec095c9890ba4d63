/*
 * Checks `calculateMetrics` at the limits of its width steps, in both orientations and on several
 * systems. Window sizes are passed in directly; only the platform has to be mocked.
 */
import { Platform } from 'react-native';
import { calculateMetrics } from './metrics';

/**
 * `Version` is mocked as a getter, so it needs a spy, while `OS` is replaced as a plain value.
 */
const system = (os: typeof Platform.OS, version: string | number) => {
  jest.replaceProperty(Platform, 'OS', os);
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
};

// Restores the real platform, or a mocked system would leak into the next test.
afterEach(() => jest.restoreAllMocks());

it.each([
  [319.9, 12],
  [320, 14],
  [374.9, 14],
  [375, 16],
])('in a window %d points wide, the unit is %d', (width, unit) => {
  const metrics = calculateMetrics({ width, height: 640 });
  expect(metrics).toMatchObject({ UNIT: unit, FONT_SIZE: unit, PADDING: 1.25 * unit, NAV_BAR_HEIGHT: 54 });
});

// The zoomed window is 256 high, but the swap uses at least 320 as its width, which gives 320 by
// 320 again.
it.each([
  ['a phone', { width: 390, height: 844 }, { width: 844, height: 390 }],
  ['a window at 400 % zoom', { width: 320, height: 320 }, { width: 320, height: 256 }],
])('%s has the same metrics in landscape orientation', (_, portrait, landscape) => {
  expect(calculateMetrics(landscape)).toEqual(calculateMetrics(portrait));
});

it.each([
  ['ios', '17.2', 812, (812 - 380) / 7, 0],
  ['ios', '10.3.1', 667, (667 - 310) / 7, 15],
  ['android', 9, 812, (812 - 310) / 7, 0],
] as const)(
  'on %s %s, calculates table height and safe area for a window %d points high',
  (os, version, height, tableHeight, safeArea) => {
    system(os, version);
    const metrics = calculateMetrics({ width: 375, height });
    expect(metrics).toMatchObject({ TABLE_HEIGHT: tableHeight, PADDING_TOP_SAFE_AREA: safeArea });
  },
);
