import type { ComponentType } from 'react';
import type { LoginParams } from '@/account/scenes';
import type { PlainTextKey } from '@/ui/texts';

export { lazyScreen } from './lazyScreen';

/** Parameters that the router itself uses. */
export type RouterParams = {
  /**
   * Default: "push". For `drawer`: "replace", or "reset" if it is already open. "interrupt" is for push messages and
   * links: Back returns to what the customer was doing.
   */
  type?: 'push' | 'replace' | 'reset' | 'interrupt';
  title?: string;
  hideNavBar?: boolean;
  /** Replaces the action of the bar's back or close button. */
  onBack?: () => void;
  /** Runs after the scene has closed, in any way. */
  onGone?: () => void;
};

/** `lastScene` is the key of the previous scene. `RouteManager.route` adds it. */
export type ScreenProps<Params> = Params & RouterParams & { lastScene?: string };

export type BarVariant = 'none' | 'standard' | 'close' | 'logoClose' | 'title' | 'backClose' | 'lists' | 'home';

export type SceneOptions = {
  /**
   * Guests must log in before the scene opens. With `true`, it opens after the login; `LoginParams` define another way
   * to continue.
   */
  forCustomers?: true | LoginParams;
  title?: PlainTextKey;
  bar?: BarVariant;
  /** The standard bar's back button: an arrow with a text, only an arrow, or none. */
  back?: 'labelled' | 'arrow' | 'none';
  /** True for a standard bar without the line below it. */
  flat?: boolean;
  animated?: boolean;
  closeTint?: 'accentOrange';
  right?: 'addCoupon' | 'addCard' | 'onlyDigitalTicket' | 'shopping';
  /** Props for the screen, in addition to the navigation's parameters. */
  options?: Readonly<Record<string, boolean>>;
};

export type Scene<Params = object> = SceneOptions & { readonly screen: ComponentType<ScreenProps<Params>> };

/** Creates a row of a feature's scene table. */
export const scene = <Params extends object = object>(
  screen: ComponentType<ScreenProps<Params>>,
  options: SceneOptions = {},
): Scene<Params> => ({ ...options, screen });
