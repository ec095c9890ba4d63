import type { Links } from './types';

/** What a browser opens itself. It doesn't tell whether another app has taken an address. */
const isForBrowsers = (url: string) => /^(https?|mailto|tel):/.test(url);

/** The page's own address opens nothing; one with a path is a link into the app. */
const linkOf = ({ href, pathname }: Location) => (pathname === '/' ? null : href);

export const links: Links = {
  launchUrl: async () => {
    const link = linkOf(window.location);
    // A reload starts the app anew, not the link, and what a link holds needn't stay in sight.
    if (link) window.history.replaceState(window.history.state, '', '/');
    return link;
  },
  onUrl: (listener) => {
    const receive = ({ data, origin }: MessageEvent) => {
      if (origin === window.location.origin && typeof data?.openUrl === 'string') listener(data.openUrl);
    };
    window.addEventListener('message', receive);
    return () => window.removeEventListener('message', receive);
  },
  open: async (url) => {
    if (!isForBrowsers(url)) throw new Error(`A browser can't open ${url}`);
    window.open(url, '_blank', 'noopener');
  },
};
