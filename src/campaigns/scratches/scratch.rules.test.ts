/*
 * Checks the scratched share for strokes by hand and for the automatic zigzag.
 */
import { BRUSH_WIDTH, createBrush, getAutoScratchPoints } from './scratch.rules';

/**
 * 160 by 100 makes 4 columns and, rounded up, 3 rows: 12 squares, so each adds 100 / 12 percent.
 */
const card = { width: 4 * BRUSH_WIDTH, height: 2.5 * BRUSH_WIDTH };

test('counts the squares that a fast gesture skips', () => {
  const brush = createBrush(card);
  expect(brush.moveTo({ x: 5, y: 5 }).share).toBeCloseTo(100 / 12);
  expect(brush.moveTo({ x: 155, y: 5 }).share).toBeCloseTo(400 / 12);
  expect(brush.moveTo({ x: 300, y: -50 }).share).toBeCloseTo(400 / 12);
  brush.lift();
  expect(brush.moveTo({ x: 155, y: 95 })).toEqual({ path: expect.stringMatching(/^M.*M/), share: 500 / 12 });
});

test('scratching automatically reveals the whole card', () => {
  const brush = createBrush(card);
  expect(
    getAutoScratchPoints(card, 24)
      .map((place) => brush.moveTo(place).share)
      .at(-1),
  ).toBe(100);
});
