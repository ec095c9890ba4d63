import { Platform } from 'react-native';

export type Point = { readonly x: number; readonly y: number };
export type Size = { readonly width: number; readonly height: number };

/** Width of the scratched line. */
export const BRUSH_WIDTH = 40;

/** A card is revealed when more than this share has been scratched off, in percent. */
export const REVEAL_THRESHOLD_PERCENT = Platform.OS === 'ios' ? 22 : 30;

/**
 * Divides the card into squares as wide as the brush. Returns a function that marks the squares along a line as
 * scratched, and returns the scratched share in percent.
 */
function createScratchCounter({ width, height }: Size) {
  const columns = Math.ceil(width / BRUSH_WIDTH);
  const rows = Math.ceil(height / BRUSH_WIDTH);
  const scratched = new Set<number>();
  const add = (x: number, y: number) => {
    const [column, row] = [Math.floor(x / BRUSH_WIDTH), Math.floor(y / BRUSH_WIDTH)];
    if (column >= 0 && column < columns && row >= 0 && row < rows) scratched.add(row * columns + column);
  };
  return (from: Point, to: Point): number => {
    // Fast gestures skip squares between two events.
    const steps = Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / (BRUSH_WIDTH / 4)) || 1;
    for (let step = 0; step <= steps; step++) {
      const share = step / steps;
      add(from.x + share * (to.x - from.x), from.y + share * (to.y - from.y));
    }
    return (100 * scratched.size) / (columns * rows);
  };
}

/**
 * Creates the brush for a card. `moveTo` returns the whole scratched line as an SVG path, and the scratched share in
 * percent.
 */
export function createBrush(card: Size) {
  const count = createScratchCounter(card);
  let path = '';
  let last: Point | undefined;
  return {
    lift: () => {
      last = undefined;
    },
    moveTo: (to: Point) => {
      const position = `${to.x.toFixed(1)} ${to.y.toFixed(1)}`;
      // A tap without movement leaves a dot.
      path += last ? `L${position}` : `M${position}l.1 0`;
      const share = count(last ?? to, to);
      last = to;
      return { path, share };
    },
  };
}

/** Returns the points for scratching the whole card automatically, in a zigzag from top to bottom. */
export function getAutoScratchPoints({ width, height }: Size, pointDistance: number): Point[] {
  const turns = Math.ceil(height / (BRUSH_WIDTH * 0.6));
  const steps = Math.ceil(width / pointDistance);
  return Array.from({ length: turns * steps + 1 }, (_, step) => {
    const [turn, share] = [Math.floor(step / steps), (step % steps) / steps];
    return { x: width * (turn % 2 === 0 ? share : 1 - share), y: (height * step) / (turns * steps) };
  });
}
