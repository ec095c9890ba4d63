import { BRUSH, makeBrush, rubbingWay } from './scratch.rules';

const card = { width: 4 * BRUSH, height: 2.5 * BRUSH };

test('a brush scratches the squares on its way, also those that a quick finger skips', () => {
  const brush = makeBrush(card);
  expect(brush.moveTo({ x: 5, y: 5 }).share).toBeCloseTo(100 / 12);
  expect(brush.moveTo({ x: 155, y: 5 }).share).toBeCloseTo(400 / 12);
  expect(brush.moveTo({ x: 300, y: -50 }).share).toBeCloseTo(400 / 12);
  brush.lift();
  expect(brush.moveTo({ x: 155, y: 95 })).toEqual({ course: expect.stringMatching(/^M.*M/), share: 500 / 12 });
});

test('the app rubs a whole card clear', () => {
  const brush = makeBrush(card);
  expect(
    rubbingWay(card, 24)
      .map((place) => brush.moveTo(place).share)
      .at(-1),
  ).toBe(100);
});
