/** Distances from the middle of the frame. */
export type Point = { x: number; y: number };
type Size = { width: number; height: number };

/** How a picture lies in its frame: how much larger than whole, and how far its middle is from the frame's. */
export type ZoomTransform = Point & { scale: number };

export const NOT_ZOOMED: ZoomTransform = { scale: 1, x: 0, y: 0 };

const MOST = 4;
const TAPPED = 2.5;

const within = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most);

const middleOf = (fingers: readonly Point[], axis: 'x' | 'y') =>
  fingers.reduce((sum, finger) => sum + finger[axis], 0) / fingers.length;

function spreadOf([one, other]: readonly Point[]): number {
  return one && other ? Math.hypot(one.x - other.x, one.y - other.y) : 0;
}

/** The picture follows the fingers, from where they were to where they are, and always fills its frame. */
export function pinchZoom(
  place: ZoomTransform,
  from: readonly Point[],
  to: readonly Point[],
  frame: Size,
): ZoomTransform {
  const scale = within(place.scale * (spreadOf(to) / spreadOf(from) || 1), 1, MOST);
  const move = (axis: 'x' | 'y', length: number) => {
    const spot = (middleOf(from, axis) - place[axis]) / place.scale;
    const reach = ((scale - 1) * length) / 2;
    return within(middleOf(to, axis) - spot * scale, -reach, reach);
  };
  return { scale, x: move('x', frame.width), y: move('y', frame.height) };
}

/** Two taps bring a spot closer, or the whole picture back. */
export function doubleTapZoom(place: ZoomTransform, spot: Point, frame: Size): ZoomTransform {
  if (place.scale > 1) return NOT_ZOOMED;
  const fingers = (spread: number) => [spot, spot].map(({ x, y }, index) => ({ x: x + (index - 0.5) * spread, y }));
  return pinchZoom(place, fingers(1), fingers(TAPPED), frame);
}
