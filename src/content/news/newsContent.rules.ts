import { Style } from '@/ui/theme';

/**
 * The HTML of a post, a page or a block. Its first picture gets a width, that of the screen when none is given, unless
 * the pictures are to stay as they are.
 */
export function getNewsContentHtml(
  record: { content?: string } | undefined,
  { width = `${Style.DEVICE_WIDTH - Style.PADDING_LESS9}px` }: { width?: string } = {},
  hasImageStyle = true,
): string {
  const html = record?.content ?? '';
  return hasImageStyle ? html.replace(/<img[^]/, (tag) => `${tag}style="width: ${width};" `) : html;
}
