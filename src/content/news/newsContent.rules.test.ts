import { Style } from '@/ui/theme';
import { getNewsContentHtml } from './newsContent.rules';

const wide = `${Style.DEVICE_WIDTH - Style.PADDING_LESS9}px`;

test.each<[string, Parameters<typeof getNewsContentHtml>, string]>([
  ['nothing', [undefined], ''],
  [
    'the first picture as wide as the screen',
    [{ content: '<p>A</p><img src="1"><img src="2">' }],
    `<p>A</p><img style="width: ${wide};" src="1"><img src="2">`,
  ],
  [
    'a picture with a width of its own',
    [{ content: '<img src="1">' }, { width: '100%' }],
    '<img style="width: 100%;" src="1">',
  ],
  ['pictures as they are', [{ content: '<img src="1">' }, undefined, false], '<img src="1">'],
])('shows %s', (_, given, html) => expect(getNewsContentHtml(...given)).toBe(html));
