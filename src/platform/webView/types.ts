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
