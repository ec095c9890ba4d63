import { Platform } from 'react-native';

export type Point = { readonly x: number; readonly y: number };
export type Size = { readonly width: number; readonly height: number };

/** How wide a finger scratches. */
export const BRUSH = 40;

/** A card is open when more than this has been scratched off, in percent. */
export const ENOUGH = Platform.OS === 'ios' ? 22 : 30;

/** Counts the squares as wide as the brush through which it has come. */
function makeCounter({ width, height }: Size) {
  const columns = Math.ceil(width / BRUSH);
  const rows = Math.ceil(height / BRUSH);
  const scratched = new Set<number>();
  const add = (x: number, y: number) => {
    const [column, row] = [Math.floor(x / BRUSH), Math.floor(y / BRUSH)];
    if (column >= 0 && column < columns && row >= 0 && row < rows) scratched.add(row * columns + column);
  };
  return (from: Point, to: Point): number => {
    // A quick finger skips squares between two reports.
    const steps = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / (BRUSH / 4)) || 1;
    for (let step = 0; step <= steps; step++) {
      const share = step / steps;
      add(from.x + share * (to.x - from.x), from.y + share * (to.y - from.y));
    }
    return (100 * scratched.size) / (columns * rows);
  };
}

/** Follows a brush over a card: where it has been, as a line to draw, and the share that it has scratched, in percent. */
export function makeBrush(card: Size) {
  const count = makeCounter(card);
  let course = '';
  let last: Point | undefined;
  return {
    lift: () => {
      last = undefined;
    },
    moveTo: (to: Point) => {
      const place = `${to.x.toFixed(1)} ${to.y.toFixed(1)}`;
      // A finger that only touches leaves its print.
      course += last ? `L${place}` : `M${place}l.1 0`;
      const share = count(last ?? to, to);
      last = to;
      return { course, share };
    },
  };
}

/** The way on which a brush rubs a whole card clear, as a hand would: to and fro, from the top down. */
export function rubbingWay({ width, height }: Size, pace: number): Point[] {
  const turns = Math.ceil(height / (BRUSH * 0.6));
  const steps = Math.ceil(width / pace);
  return Array.from({ length: turns * steps + 1 }, (_, step) => {
    const [turn, share] = [Math.floor(step / steps), (step % steps) / steps];
    return { x: width * (turn % 2 === 0 ? share : 1 - share), y: (height * step) / (turns * steps) };
  });
}
