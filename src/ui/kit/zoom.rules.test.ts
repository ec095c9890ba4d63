import { NOT_ZOOMED, pinchZoom, doubleTapZoom } from './zoom.rules';

const frame = { width: 400, height: 600 };
const at = (x: number, y: number) => ({ x, y });
const large = { scale: 2, x: 0, y: 0 };

test.each([
  [
    'enlarge it around the spot between them',
    NOT_ZOOMED,
    [at(90, 100), at(110, 100)],
    [at(80, 100), at(120, 100)],
    { scale: 2, x: -100, y: -100 },
  ],
  [
    'move it while they enlarge it',
    NOT_ZOOMED,
    [at(-10, 0), at(10, 0)],
    [at(0, 50), at(40, 50)],
    { scale: 2, x: 20, y: 50 },
  ],
  ['enlarge it up to a limit', NOT_ZOOMED, [at(-1, 0), at(1, 0)], [at(-99, 0), at(99, 0)], { scale: 4, x: 0, y: 0 }],
  ['never make it smaller than whole', large, [at(-99, 0), at(99, 0)], [at(-1, 0), at(1, 0)], NOT_ZOOMED],
  ['pull it no further than its edge', large, [at(0, 0)], [at(300, -40)], { scale: 2, x: 200, y: -40 }],
  ['leave it alone while it is whole', NOT_ZOOMED, [at(0, 0)], [at(50, 50)], NOT_ZOOMED],
])('fingers on a picture %s', (_, place, from, to, expected) => {
  expect(pinchZoom(place, from, to, frame)).toEqual(expected);
});

test('two taps bring a spot closer, and two more bring the whole picture back', () => {
  const closer = doubleTapZoom(NOT_ZOOMED, at(100, 0), frame);
  expect(closer).toEqual({ scale: 2.5, x: -150, y: 0 });
  expect(doubleTapZoom(closer, at(0, 0), frame)).toEqual(NOT_ZOOMED);
});
