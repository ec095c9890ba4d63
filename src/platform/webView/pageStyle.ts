import { systemFont } from '@/ui/kit/systemFont';
import { Colors } from '@/ui/theme/colors';

/** The look of a page that brings none; whatever the page says wins over it. */
export const pageStyle = `<style>
:where(body) { font-family: ${systemFont}; line-height: 1.45; color: ${Colors.primaryText}; overflow-wrap: break-word }
:where(a) { color: ${Colors.primary} }
:where(img, video, iframe) { max-width: 100% }
:where(img) { height: auto }
</style>`;
