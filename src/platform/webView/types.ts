import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type HtmlViewProps = {
  html: string;
  /** Names the page for screen readers. */
  title: string;
  /** JavaScript that runs in the page when its HTML is ready. Images may load later. */
  script?: string;
  /** Called if no app opens a tapped link. Browsers never call it. */
  onLinkFailed: () => void;
};

/**
 * Renders HTML from the backend. The page has no origin, so its scripts can't read the app's storage. Its links open
 * outside of the app, except those to a part of the same page.
 */
export type HtmlViewComponent = (props: HtmlViewProps) => ReactElement;

/** A URL, or HTML that is useless without its scripts. */
type Site = { url: string; html?: undefined } | { html: string; url?: undefined };

export type SiteViewProps = Site & {
  /** Names the page for screen readers. */
  title: string;
  /** Called with the URL of each page, the first one included. May repeat a URL. */
  onVisit: (url: string) => void;
  /**
   * Called after a network or server error, if there is no page at the URL, if a script of `html` can't be loaded, or
   * if the phone has ended the page's process.
   */
  onFailed: () => void;
  isScrollDisabled?: boolean;
  /** Default: the page fills the free space. */
  style?: StyleProp<ViewStyle>;
};

/** Renders a website, such as a bank's. */
export type SiteViewComponent = (props: SiteViewProps) => ReactElement;
