/*
 * Checks the geometry of the select panel with plain numbers, without rendering it: first the side
 * on which it opens, then the height at which a long list is cut.
 */
import { getPanelPosition, getVisibleListHeight } from './SelectPanel';

const screen = { left: 0, top: 24, width: 360, height: 600 };

it.each([
  ['below the field', { top: 124, height: 65 }, 150, { top: 161.8 }],
  ['above the field if there is no room below', { top: 524, height: 65 }, 150, { bottom: 96.8 }],
  ['on the side with more room, and no higher than that', { top: 324, height: 65 }, 500, { bottom: 296.8 }],
])('shows the options %s', (_, edges, height, place) => {
  const field = { left: 16, width: 328, ...edges };
  const style = getPanelPosition(field, screen, height);
  expect(style).toMatchObject({ left: 16, width: 328, ...place });
  expect(Number(style.maxHeight)).toBeLessThanOrEqual(303.2);
});

// Rows are 420 / 7 = 60 high, so 2.5 of them make 150, slightly above the limit of 142.
it('cuts a long list in the middle of a row, and shows a short one completely', () => {
  expect(getVisibleListHeight(420, 7, 142)).toBe(150);
  expect(getVisibleListHeight(120, 2, 142)).toBe(120);
});
