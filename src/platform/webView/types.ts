import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type HtmlViewProps = {
  html: string;
  /** Names the page for screen readers. */
  title: string;
  /** Runs in the page once its texts stand there; pictures may come later. */
  script?: string;
  /** No app on the phone opens the link that was tapped. A browser says so itself. */
  onLinkFailed: () => void;
  /** Fills the free space when absent. */
  style?: StyleProp<ViewStyle>;
};

/**
 * A page made of a text from outside. It has no address of its own, so its scripts reach nothing that the app stores;
 * its links open outside the app.
 */
export type HtmlViewComponent = (props: HtmlViewProps) => ReactElement;

/** Its address; or a page without one, which is nothing without its scripts. */
type Site = { url: string; html?: undefined } | { html: string; url?: undefined };

export type SiteViewProps = Site & {
  /** Names the page for screen readers. */
  title: string;
  /** Called with each address that the page goes to, its first one included; more than once for some. */
  onVisit: (url: string) => void;
  /** There is no page at the address, or no connection; a script of the page didn't come, or the phone has ended it. */
  onFailed: () => void;
  /** It fits into its view, and doesn't roll. */
  isStill?: boolean;
  /** Fills the free space when absent. */
  style?: StyleProp<ViewStyle>;
};

/** A page of somebody else's, which leads the customer on to others by itself. */
export type SiteViewComponent = (props: SiteViewProps) => ReactElement;
