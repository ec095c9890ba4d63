import type { Links } from './types';

/** The page's own address opens nothing; one with a path is a link into the app. */
const linkOf = ({ href, pathname }: Location) => (pathname === '/' ? null : href);

export const links: Links = {
  launchUrl: async () => linkOf(window.location),
  onUrl: (listener) => {
    const receive = ({ data, origin }: MessageEvent) => {
      if (origin === window.location.origin && typeof data?.openUrl === 'string') listener(data.openUrl);
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  },
  open: async (url) => {
    window.open(url, '_blank', 'noopener');
  },
};
