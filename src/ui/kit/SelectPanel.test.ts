import { panelPosition, visibleHeight } from './SelectPanel';

const screen = { left: 0, top: 24, width: 360, height: 600 };

it.each([
  ['under its field', { top: 124, height: 65 }, 150, { top: 161.8 }],
  ['over it, where there is no room underneath', { top: 524, height: 65 }, 150, { bottom: 96.8 }],
  ['on the larger side of a field between both, as high as that', { top: 324, height: 65 }, 500, { bottom: 296.8 }],
])('options open %s', (_, edges, height, place) => {
  const field = { left: 16, width: 328, ...edges };
  const style = panelPosition(field, screen, height);
  expect(style).toMatchObject({ left: 16, width: 328, ...place });
  expect(Number(style.maxHeight)).toBeLessThanOrEqual(303.2);
});

it('cuts a long list within a row, and shows a short one whole', () => {
  expect(visibleHeight(420, 7, 142)).toBe(150);
  expect(visibleHeight(120, 2, 142)).toBe(120);
});
