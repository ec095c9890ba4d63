import { Platform } from 'react-native';

export type Point = { readonly x: number; readonly y: number };
export type Size = { readonly width: number; readonly height: number };

/** Width of the scratched line. */
export const BRUSH = 40;

/** A card is revealed when more than this share has been scratched off, in percent. */
export const ENOUGH = Platform.OS === 'ios' ? 22 : 30;

/** Divides the card into squares as wide as the brush, and counts the scratched ones. */
function makeCounter({ width, height }: Size) {
  const columns = Math.ceil(width / BRUSH);
  const rows = Math.ceil(height / BRUSH);
  const scratched = new Set<number>();
  const add = (x: number, y: number) => {
    const [column, row] = [Math.floor(x / BRUSH), Math.floor(y / BRUSH)];
    if (column >= 0 && column < columns && row >= 0 && row < rows) scratched.add(row * columns + column);
  };
  return (from: Point, to: Point): number => {
    // Fast gestures skip squares between two events.
    const steps = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / (BRUSH / 4)) || 1;
    for (let step = 0; step <= steps; step++) {
      const share = step / steps;
      add(from.x + share * (to.x - from.x), from.y + share * (to.y - from.y));
    }
    return (100 * scratched.size) / (columns * rows);
  };
}

/** Tracks the brush. Returns the scratched line as an SVG path, and the scratched share in percent. */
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
      // A tap without movement leaves a dot.
      course += last ? `L${place}` : `M${place}l.1 0`;
      const share = count(last ?? to, to);
      last = to;
      return { course, share };
    },
  };
}

/** Returns the points for scratching the whole card automatically, in a zigzag from top to bottom. */
export function rubbingWay({ width, height }: Size, pace: number): Point[] {
  const turns = Math.ceil(height / (BRUSH * 0.6));
  const steps = Math.ceil(width / pace);
  return Array.from({ length: turns * steps + 1 }, (_, step) => {
    const [turn, share] = [Math.floor(step / steps), (step % steps) / steps];
    return { x: width * (turn % 2 === 0 ? share : 1 - share), y: (height * step) / (turns * steps) };
  });
}
