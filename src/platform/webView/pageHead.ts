import { systemFont } from '@/ui/kit/systemFont';
import { Colors } from '@/ui/theme/colors';

/** The page is as wide as its view. Whatever it says itself wins over the look that it gets here. */
const look = `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
:where(body) { font-family: ${systemFont}; line-height: 1.45; color: ${Colors.primaryText}; overflow-wrap: break-word }
:where(a) { color: ${Colors.primary} }
:where(img, video, iframe) { max-width: 100% }
:where(img) { height: auto }
</style>`;

/** What stands before a page's own text. It carries the script: an iPhone runs none that the app hands to the page. */
export const pageHead = (script: string): string =>
  `${look}<script>addEventListener('DOMContentLoaded', () => { ${script.replaceAll('</', '<\\/')}\n});</script>`;
