/*
 * Checks the zoom arithmetic with touches measured from the frame's center, so negative
 * coordinates lie left of it or above it. Each row of the table sends the touches before and after
 * a gesture through `pinchZoom`, and the last test chains two calls of `doubleTapZoom`.
 */
import { NOT_ZOOMED, pinchZoom, doubleTapZoom } from './zoom.rules';

/**
 * At scale 2, this frame lets the image move 200 points sideways and 300 up or down: (2 - 1) * 400
 * / 2 and (2 - 1) * 600 / 2.
 */
const frame = { width: 400, height: 600 };
const at = (x: number, y: number) => ({ x, y });
const large = { scale: 2, x: 0, y: 0 };

test.each([
  [
    'a pinch zooms in on the point between the fingers',
    NOT_ZOOMED,
    [at(90, 100), at(110, 100)],
    [at(80, 100), at(120, 100)],
    { scale: 2, x: -100, y: -100 },
  ],
  [
    'a moving pinch zooms and pans',
    NOT_ZOOMED,
    [at(-10, 0), at(10, 0)],
    [at(0, 50), at(40, 50)],
    { scale: 2, x: 20, y: 50 },
  ],
  [
    'a pinch zooms in up to a limit',
    NOT_ZOOMED,
    [at(-1, 0), at(1, 0)],
    [at(-99, 0), at(99, 0)],
    { scale: 4, x: 0, y: 0 },
  ],
  ['a pinch never zooms out beyond the whole image', large, [at(-99, 0), at(99, 0)], [at(-1, 0), at(1, 0)], NOT_ZOOMED],
  ['one finger pans no further than the edge', large, [at(0, 0)], [at(300, -40)], { scale: 2, x: 200, y: -40 }],
  ['one finger moves nothing without zoom', NOT_ZOOMED, [at(0, 0)], [at(50, 50)], NOT_ZOOMED],
])('%s', (_, transform, from, to, expected) => {
  expect(pinchZoom(transform, from, to, frame)).toEqual(expected);
});

test('a double tap zooms in on a point, the next one zooms out', () => {
  // The tapped point stays under the finger: 100 - 100 * 2.5 = -150, within the limit of 300.
  const closer = doubleTapZoom(NOT_ZOOMED, at(100, 0), frame);
  expect(closer).toEqual({ scale: 2.5, x: -150, y: 0 });
  expect(doubleTapZoom(closer, at(0, 0), frame)).toEqual(NOT_ZOOMED);
});
