import type { Id } from '@/api/parser';
import type { Result } from '@/api/result';
import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import type { AppThunk } from '@/app/store';
import { apiGetCustomerOrder, chooseOrder } from '@/orders/orders/orders.actions';
import { apiGetDigitalTicketById } from '@/orders/tickets/digitalTicket.actions';
import { setDigitalTicketState } from '@/orders/tickets/digitalTicket.state';

/** A purchase that something from outside names: a receipt by its id, an online order by its number. */
export type NamedPurchase = { id: Id; isTicket: boolean };

/** Makes it the purchase on show: its scenes load it when they open. */
export const choosePurchase =
  ({ id, isTicket }: NamedPurchase): AppThunk =>
  (dispatch) => {
    dispatch(setDigitalTicketState('selectShop', {}));
    dispatch(setDigitalTicketState('idDigitalTicket', isTicket ? id : ''));
    if (!isTicket) dispatch(chooseOrder({ increment_id: id }));
  };

/** Reads it for its scene, which tells if that failed. */
export const loadPurchase = ({ id, isTicket }: NamedPurchase): AppThunk<Promise<Result<unknown>>> =>
  isTicket ? apiGetDigitalTicketById(id, { showsError: false }) : apiGetCustomerOrder({ incrementId: id });

/** Goes back one step when one of the scenes is shown. */
export function popIfShown(...scenes: SceneKey[]): void {
  const shown = RouteManager.currentScene();
  if (shown && scenes.includes(shown)) RouteManager.pop();
}

type PurchaseScene = 'digitalTicketGroup' | 'digitalTicketTrackingDelivery' | 'ordersGroup' | 'orderTrackingDelivery';

/** Opens the scene of the purchase that was chosen, in the place of another's that may be on show. */
export function openPurchaseScene(key: PurchaseScene): void {
  popIfShown(RouteManager.ordersDetail, RouteManager.digitalTicketDetail);
  popIfShown(RouteManager.mapsTrackingDelivery);
  popIfShown(RouteManager.orderTrackingDelivery, RouteManager.digitalTicketTrackingDelivery);
  RouteManager.route(key);
}
