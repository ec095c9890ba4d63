import { settings } from '@/platform/settings';
import type { Links } from './types';

/** Browsers don't report whether an app has opened a URL, so only these schemes are allowed. */
const canBrowserOpen = (url: string) => /^(https?|mailto|tel):/.test(url);

/** Turns a URL with a path into a deep link of the company's site. Returns `null` for the start page. */
const toDeepLink = ({ pathname, search, hash }: Location) =>
  pathname === '/' ? null : `https://${settings.LINK_HOST}${pathname}${search}${hash}`;

export const links: Links = {
  launchUrl: async () => {
    const link = toDeepLink(window.location);
    // A reload must not open the link again, and its secrets must not stay visible.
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
    if (!canBrowserOpen(url)) throw new Error(`A browser can't open ${url}`);
    window.open(url, '_blank', 'noopener');
  },
  openSettings: () => {},
};
