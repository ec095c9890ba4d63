import { Style } from '@/ui/theme';

/**
 * Returns the HTML of a post, or of a CMS page or block. Sets the width of the first image, by default to almost the
 * screen's width. If `hasImageStyle` is false, the images stay unchanged.
 */
export function getNewsContentHtml(
  record: { content?: string } | undefined,
  { width = `${Style.DEVICE_WIDTH - Style.PADDING_LESS9}px` }: { width?: string } = {},
  hasImageStyle = true,
): string {
  const html = record?.content ?? '';
  return hasImageStyle ? html.replace(/<img[^]/, (tag) => `${tag}style="width: ${width};" `) : html;
}
