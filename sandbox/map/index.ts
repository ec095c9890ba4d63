/*
 * Serves map tiles as SVG images, drawn on request from the coasts, roads and towns in the
 * geography data. A place goes through two steps: toMapPoint projects its degrees to a share of
 * the world map, and drawTile scales that to pixels and shifts it by the tile's position. The
 * whole geography is written into each tile, and the view box cuts off what lies outside.
 * Neighbouring tiles fit together because they derive their shapes from the same world positions.
 */
import { Hono } from 'hono';
import { islands, mainland, roads, towns } from './geography';

const TILE_SIZE = 256;
const RADIANS_PER_DEGREE = Math.PI / 180;

/** Converts latitude and longitude to a Web Mercator position, from 0 to 1 on each axis. */
const toMapPoint = ([latitude = 0, longitude = 0]: readonly number[]) => ({
  x: (longitude + 180) / 360,
  y: (1 - Math.asinh(Math.tan(latitude * RADIANS_PER_DEGREE)) / Math.PI) / 2,
});

type MapPoint = ReturnType<typeof toMapPoint>;

/**
 * The mean of the corners, not of the area. It needs at least one place, since an empty list would
 * divide by zero.
 */
const getCenter = (places: readonly MapPoint[]): MapPoint => ({
  x: places.reduce((sum, { x }) => sum + x, 0) / places.length,
  y: places.reduce((sum, { y }) => sum + y, 0) / places.length,
});

/** Radius of a town's streets, in degrees. */
const TOWN_RADIUS = 0.03;
/** Distance between streets, in degrees. High zoom levels also show small streets. */
const getBlockSize = (zoom: number) => (zoom > 15 ? 0.0005 : 0.002);

/** Draws a map tile. `column` and `row` count from the north-west corner. */
function drawTile(zoom: number, column: number, row: number): string {
  // Width of the whole world in pixels at this zoom. It doubles with each level: 256 at zoom 0,
  // 1024 at zoom 2.
  const scale = TILE_SIZE * 2 ** zoom;
  // Pixels from the tile's top left corner. Places outside the tile get values below 0 or above
  // 256.
  const at = ({ x, y }: MapPoint) => ({ x: x * scale - column * TILE_SIZE, y: y * scale - row * TILE_SIZE });
  const point = (place: MapPoint) => {
    const { x, y } = at(place);
    return `${x.toFixed(1)} ${y.toFixed(1)}`;
  };
  /** Smooth closed curve through the middle of each side of a polygon. */
  const closed = (places: readonly MapPoint[]) => {
    // The modulo joins the last corner to the first, so the final midpoint lies on the closing
    // side.
    const halves = places.map((place, index) => getCenter([place, places[(index + 1) % places.length] ?? place]));
    // Each corner is the control point of a curve that ends in the middle of the side after it.
    // The path has to start at the last midpoint, where the final curve ends, to close without a
    // kink.
    const bends = places.map((place, index) => `Q${point(place)} ${point(halves[index] ?? place)}`);
    return `M${point(halves.at(-1) ?? { x: 0, y: 0 })}${bends.join('')}Z`;
  };
  const label = (name: string, place: MapPoint, size: number, colour: string) => {
    const { x, y } = at(place);
    return `<text x="${x}" y="${y}" font-size="${size}" fill="${colour}">${name}</text>`;
  };

  const land = islands.map(({ name, coast }) => {
    const shore = coast.map(toMapPoint);
    const centre = getCenter(shore);
    // The coast shrunk to half its size around the centre: a point 10 away from it moves to 5.
    const heights = shore.map(({ x, y }) => ({ x: centre.x + (x - centre.x) / 2, y: centre.y + (y - centre.y) / 2 }));
    // y grows towards the south, so the largest one is the southern tip. Dividing by `scale` makes
    // the gap 14 pixels at any zoom.
    const south = { x: centre.x, y: Math.max(...shore.map(({ y }) => y)) + 14 / scale };
    return { name, south, shore: closed(shore), heights: closed(heights) };
  });
  // Roads are 1 wide up to zoom 8 and grow by 1 with each further level, so 5 at zoom 12.
  const width = Math.max(1, zoom - 7);
  const streets = roads.map((road) => `M${road.map((place) => point(toMapPoint(place))).join('L')}`).join('');
  // Degrees to pixels, as 360 degrees span `scale`. Blocks are about 47 pixels wide at zoom 15
  // and, with the smaller streets, about 23 at zoom 16.
  const block = (scale * getBlockSize(zoom)) / 360;
  const blocks = towns.map(({ at: place }) => {
    const { x, y } = at(toMapPoint(place));
    return `<circle cx="${x}" cy="${y}" r="${(scale * TOWN_RADIUS) / 360}"/>`;
  });
  // Used twice: to fill the islands and to clip the towns' streets, so that they don't run into
  // the sea.
  const shores = land.map(({ shore }) => shore).join('');
  const names =
    zoom < 10
      ? land.map(({ name, south }) => label(name, south, 11, '#4A6670'))
      : towns.map(({ name, at: place }) => label(name, toMapPoint(place), 12, '#333'));
  // Later shapes cover earlier ones, so the order matters: sea, land, heights, streets, roads,
  // names. The street pattern starts at the world's corner and not the tile's, which makes streets
  // continue across tile borders.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${TILE_SIZE}" height="${TILE_SIZE}" viewBox="0 0 ${TILE_SIZE} ${TILE_SIZE}">
    <path d="M0 0H${TILE_SIZE}V${TILE_SIZE}H0Z" fill="#B5DCE8"/>
    <path d="${closed(mainland.map(toMapPoint))}${shores}" fill="#F4F1E4" stroke="#8FC3D3"/>
    <path d="${land.map(({ heights }) => heights).join('')}" fill="#D5E6BE"/>
    <clipPath id="land"><path d="${shores}"/></clipPath>
    <pattern id="block" x="${-column * TILE_SIZE}" y="${-row * TILE_SIZE}" width="${block}" height="${block}" patternUnits="userSpaceOnUse">
      <path d="M0 0H${block}M0 0V${block}" stroke="#fff" stroke-width="${width / 2}"/>
    </pattern>
    <g fill="url(#block)" clip-path="url(#land)">${zoom > 12 ? blocks.join('') : ''}</g>
    <g fill="none" stroke-linecap="round" stroke-linejoin="round">
      <path d="${streets}" stroke="#D9A441" stroke-width="${width + 1.5}"/><path d="${streets}" stroke="#FFE49A" stroke-width="${width}"/>
    </g>
    <g font-family="system-ui, sans-serif" font-weight="600" text-anchor="middle" stroke="#fff" stroke-width="3" stroke-linejoin="round" paint-order="stroke">${names.join('')}</g>
  </svg>`;
}

/** Map tiles for the browser, drawn here so that the sandbox works offline. */
export const mapRoutes = new Hono().get('/:zoom{\\d{1,2}}/:column{\\d+}/:row{\\d+}', ({ req, body }) =>
  body(drawTile(Number(req.param('zoom')), Number(req.param('column')), Number(req.param('row'))), 200, {
    'Content-Type': 'image/svg+xml',
    'Cache-Control': 'max-age=3600',
  }),
);
