import { Hono } from 'hono';
import { translator } from '../configuration/texts';
import { islands } from '../places';

/** Hours with a crowd level and an entry slot, the same for all shops. */
export const openHours = [9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20];
/** Crowd level for each hour of `openHours`, from 0 (empty) to 10. */
const usualCrowd = [2, 3, 5, 8, 9, 6, 3, 2, 4, 7, 10, 6];
export const FULL_LEVEL = 9;

/** Crowd level at an hour. The busy hours depend on the store. */
export function getCrowdLevel(hour: number, store: string | undefined): number {
  const delay = islands.findIndex((island) => island.store === store);
  return openHours.includes(hour) ? (usualCrowd[hour - 9 - Math.max(0, delay)] ?? 1) : 0;
}

const drawChartBars = (store: string, now: number) =>
  openHours
    .map((hour, index) => {
      const height = 13 * getCrowdLevel(hour, store);
      const x = 8 + 32 * index;
      return `<rect x="${x}" y="${150 - height}" width="24" height="${height}" rx="4" fill="${hour === now ? '#1C752C' : '#B5DF62'}"/>
      <text x="${x + 12}" y="170" text-anchor="middle" ${hour === now ? 'font-weight="700"' : ''}>${hour}</text>`;
    })
    .join('');

/**
 * Web page with a chart of the crowd level during the day. It posts its URL to the app: a browser hides the URL of a
 * frame from another origin.
 */
export const crowdRoutes = new Hono().get('/:store', (context) => {
  const language = context.req.header('accept-language')?.startsWith('en') ? 'en' : 'es';
  const title = translator(language)('Gente en la tienda, hora a hora', 'People in the shop, hour by hour');
  return context.html(`<!doctype html>
<html lang="${language}">
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<title>${title}</title>
<style>
  body { margin: 0; height: 100vh; display: flex; flex-direction: column; justify-content: center; font: 600 14px system-ui, sans-serif; color: #565656 }
  h1 { margin: 8px; font: inherit; text-align: center }
</style>
<script>parent.postMessage({ visited: location.href }, '*')</script>
<h1>${title}</h1>
<svg aria-hidden="true" viewBox="0 0 392 176" font-size="13" fill="#565656">${drawChartBars(context.req.param('store'), new Date().getHours())}</svg>
</html>`);
});
