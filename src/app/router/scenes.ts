/*
 * Merges the scene tables of all features into one object and derives the types of the routes from
 * it: which keys have a screen, and which parameters a key needs. A container has no screen of its
 * own, so its parameters are looked up through its first scene. If two tables had the same key,
 * the later one would win.
 */
import { accountScenes } from '@/account/scenes';
import { appScenes } from '@/app/scenes';
import { campaignsScenes } from '@/campaigns/scenes';
import { catalogScenes } from '@/catalog/scenes';
import { checkoutScenes } from '@/checkout/scenes';
import { contentScenes } from '@/content/scenes';
import { instoreScenes } from '@/instore/scenes';
import { loyaltyScenes } from '@/loyalty/scenes';
import { ordersScenes } from '@/orders/scenes';
import type { Scene } from './scene';
import type { SceneKey } from './sceneKeys';

/** All scenes. `tree.ts` defines where they are. */
export const scenes = {
  ...appScenes,
  ...accountScenes,
  ...campaignsScenes,
  ...catalogScenes,
  ...checkoutScenes,
  ...contentScenes,
  ...instoreScenes,
  ...loyaltyScenes,
  ...ordersScenes,
};

export type Scenes = typeof scenes;
export type LeafSceneKey = Extract<keyof Scenes, SceneKey>;

/** A container passes its parameters to its first scene. */
type FirstSceneByContainer = {
  /**
   * Must agree with the first scenes in `tree.ts`; the compiler doesn't compare them. The lookup
   * takes one step only, so `ordersGroup` names `ordersDetail` directly and not `tabsOrders`.
   */
  authScene: 'login';
  listsGroup: 'lists';
  ratingGroup: 'rating';
  ratingGroupRatingHomeService: 'ratingHomeService';
  requestInvoiceGroup: 'requestInvoice';
  digitalTicketGroup: 'digitalTicketDetail';
  tabsDigitalTicket: 'digitalTicketDetail';
  ordersGroup: 'ordersDetail';
  tabsOrders: 'ordersDetail';
  myAccountCoupons: 'myAccountActiveCoupons';
};

type FirstSceneOf<Key> = Key extends keyof FirstSceneByContainer ? FirstSceneByContainer[Key] : Key;

/**
 * A key that is neither in the map above nor in `scenes` gets `object`, so it can be opened
 * without parameters.
 */
export type ParamsOf<Key> =
  FirstSceneOf<Key> extends keyof Scenes
    ? Scenes[FirstSceneOf<Key>] extends Scene<infer Params>
      ? Params
      : never
    : object;

/** The keys of scenes that can't be opened without parameters. */
export type SceneKeyNeedingParams<Key extends SceneKey = SceneKey> = Key extends unknown
  ? object extends ParamsOf<Key>
    ? never
    : Key
  : never;
