import { settings } from '@/platform/settings';
import type { Links } from './types';

/** What a browser opens itself. It doesn't tell whether another app has taken an address. */
const isForBrowsers = (url: string) => /^(https?|mailto|tel):/.test(url);

/** The page's own address opens nothing. One with a path is a link into the app, as phones get it from the chain's site. */
const linkOf = ({ pathname, search, hash }: Location) =>
  pathname === '/' ? null : `https://${settings.LINK_HOST}${pathname}${search}${hash}`;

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
