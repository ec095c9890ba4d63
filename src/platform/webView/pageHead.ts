import { systemFont } from '@/ui/kit/systemFont';
import { Style } from '@/ui/theme';
import { Colors } from '@/ui/theme/colors';

/** Default styles. `:where` lets the page's own styles override them. */
const defaultStylesHtml = `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
:where(body) {
  margin: ${Style.PADDING}px; overflow-wrap: break-word;
  font-family: ${systemFont}; line-height: 1.5; color: ${Colors.primaryText};
}
:where(h1, h2, h3) { margin: 1.4em 0 0.4em; line-height: 1.25; color: ${Colors.primary} }
:where(h1) { font-size: 1.5em }
:where(h2) { font-size: 1.2em }
:where(h3) { font-size: 1em }
:where(body > :first-child) { margin-top: 0 }
:where(a) { color: ${Colors.primary} }
:where(ul, ol) { padding-left: 1.4em }
:where(li) { margin: 0.3em 0 }
:where(table) { width: 100%; border-collapse: collapse }
:where(th, td) { padding: 0.5em 0.5em 0.5em 0; border-bottom: 1px solid ${Colors.grayLineSoft}; text-align: left }
:where(img, video, iframe) { max-width: 100% }
:where(img) { height: auto }
</style>`;

/**
 * Returns the start of an HTML page. It contains the page's script, because iPhones ignore `injectedJavaScript` in a
 * view without `onMessage`.
 */
export const createPageHead = (script: string): string =>
  `${defaultStylesHtml}<script>addEventListener('DOMContentLoaded', () => { ${script.replaceAll('</', '<\\/')}\n});</script>`;

/**
 * Returns HTML to put before a page that is useless without its scripts. It runs `onError` if a script can't be loaded
 * while the browser is still parsing the page.
 */
export const createErrorListenerHtml = (onError: string): string => `<!doctype html><script>
addEventListener('error', ({ target }) => {
  if (target.tagName === 'SCRIPT' && document.readyState === 'loading') ${onError};
}, true);
</script>`;
