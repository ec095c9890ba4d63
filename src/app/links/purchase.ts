import type { Id } from '@/api/parser';
import type { Result } from '@/api/result';
import { RouteManager } from '@/app/router/RouteManager';
import type { SceneKey } from '@/app/router/sceneKeys';
import type { AppThunk } from '@/app/store';
import { apiGetCustomerOrder, chooseOrder } from '@/orders/orders/orders.actions';
import { apiGetDigitalTicketById } from '@/orders/tickets/digitalTicket.actions';
import { setDigitalTicketState } from '@/orders/tickets/digitalTicket.state';

/** Identifies a purchase: by a receipt's id, or by an online order's number. */
export type PurchaseReference = { id: Id; isTicket: boolean };

/** Selects the purchase. Its scenes load it when they open. */
export const choosePurchase =
  ({ id, isTicket }: PurchaseReference): AppThunk =>
  (dispatch) => {
    dispatch(setDigitalTicketState('selectShop', {}));
    dispatch(setDigitalTicketState('idDigitalTicket', isTicket ? id : ''));
    if (!isTicket) dispatch(chooseOrder({ increment_id: id }));
  };

export const loadPurchase = ({ id, isTicket }: PurchaseReference): AppThunk<Promise<Result<unknown>>> =>
  isTicket ? apiGetDigitalTicketById(id, { showsError: false }) : apiGetCustomerOrder({ incrementId: id });

/** Goes back one scene if one of the given scenes is visible. */
export function popIfShown(...scenes: SceneKey[]): void {
  const visibleScene = RouteManager.currentScene();
  if (visibleScene && scenes.includes(visibleScene)) RouteManager.pop();
}

type PurchaseScene = 'digitalTicketGroup' | 'digitalTicketTrackingDelivery' | 'ordersGroup' | 'orderTrackingDelivery';

/** Opens a scene of the selected purchase. First closes the scenes of the previous purchase, if they are visible. */
export function openPurchaseScene(key: PurchaseScene): void {
  popIfShown(RouteManager.ordersDetail, RouteManager.digitalTicketDetail);
  popIfShown(RouteManager.mapsTrackingDelivery);
  popIfShown(RouteManager.orderTrackingDelivery, RouteManager.digitalTicketTrackingDelivery);
  RouteManager.route(key, { type: 'interrupt' });
}
