/** Distance from the center of the frame, in points. */
export type Point = { x: number; y: number };
type Size = { width: number; height: number };

/**
 * Position of a zoomed image: its scale, and the distance between its center and the frame's. Scale 1 fits the frame.
 */
export type ZoomTransform = Point & { scale: number };

export const NOT_ZOOMED: ZoomTransform = { scale: 1, x: 0, y: 0 };

const MAX_SCALE = 4;
const DOUBLE_TAP_SCALE = 2.5;

const clamp = (value: number, min: number, max: number) => Math.min(Math.max(value, min), max);

const getTouchCenter = (touches: readonly Point[], axis: 'x' | 'y') =>
  touches.reduce((sum, touch) => sum + touch[axis], 0) / touches.length;

function getDistance([one, other]: readonly Point[]): number {
  return one && other ? Math.hypot(one.x - other.x, one.y - other.y) : 0;
}

/** Returns the image's new position after a pinch or a pan. `from` and `to` are the touches before and after it. */
export function pinchZoom(
  transform: ZoomTransform,
  from: readonly Point[],
  to: readonly Point[],
  frame: Size,
): ZoomTransform {
  const scale = clamp(transform.scale * (getDistance(to) / getDistance(from) || 1), 1, MAX_SCALE);
  const move = (axis: 'x' | 'y', length: number) => {
    const point = (getTouchCenter(from, axis) - transform[axis]) / transform.scale;
    const limit = ((scale - 1) * length) / 2;
    return clamp(getTouchCenter(to, axis) - point * scale, -limit, limit);
  };
  return { scale, x: move('x', frame.width), y: move('y', frame.height) };
}

/** Zooms in on a point, or zooms out if the image was zoomed. */
export function doubleTapZoom(transform: ZoomTransform, point: Point, frame: Size): ZoomTransform {
  if (transform.scale > 1) return NOT_ZOOMED;
  const touches = (spread: number) => [point, point].map(({ x, y }, index) => ({ x: x + (index - 0.5) * spread, y }));
  return pinchZoom(transform, touches(1), touches(DOUBLE_TAP_SCALE), frame);
}
