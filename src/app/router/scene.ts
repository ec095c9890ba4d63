import type { ComponentType } from 'react';
import type { LoginParams } from '@/account/scenes';
import type { PlainTextKey } from '@/ui/texts';

export { load } from './load';

/** What the router itself reads of a navigation's parameters. */
export type RouterParams = {
  /** "push" when absent; `drawer` alone replaces. */
  type?: 'push' | 'replace' | 'reset';
  title?: string;
  hideNavBar?: boolean;
  /** Runs in place of the bar's own back step. */
  onBack?: () => void;
  /** Runs once the scene has gone, whichever way the customer has left it. */
  onGone?: () => void;
};

/** `lastScene` is the key of the scene shown before; `route` adds it. */
export type ScreenProps<Params> = Params & RouterParams & { lastScene?: string };

export type Bar = 'none' | 'standard' | 'close' | 'logoClose' | 'title' | 'backClose' | 'lists' | 'home';

export type SceneOptions = {
  /** A guest logs in first, and goes on to it; some scenes have a parameter of the login's own for that. */
  forCustomers?: true | LoginParams;
  title?: PlainTextKey;
  bar?: Bar;
  /** The standard bar's back control: an arrow with a text, a bare arrow, or nothing. */
  back?: 'labelled' | 'arrow' | 'none';
  /** A white bar without a line or a shadow under it. */
  flat?: boolean;
  animated?: boolean;
  closeTint?: 'accentOrange';
  right?: 'addCoupon' | 'addCard' | 'onlyDigitalTicket' | 'shopping';
  /** Given to the screen beside the navigation's parameters. */
  options?: Readonly<Record<string, boolean>>;
};

export type Scene<Params = object> = SceneOptions & { readonly screen: ComponentType<ScreenProps<Params>> };

/** One row of a subsystem's scene table. */
export const scene = <Params extends object = object>(
  screen: ComponentType<ScreenProps<Params>>,
  options: SceneOptions = {},
): Scene<Params> => ({ ...options, screen });
