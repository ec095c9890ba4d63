import type { ShippingStatusConfig } from '@/app/configuration/globalConfig';
import type { PurchaseBase } from '../orders/orders.state';
import type { DeliveringEntry } from './trackingDelivery.state';

/** Configured steps of a delivery, in their order. */
type Steps = readonly ShippingStatusConfig[] | null | undefined;

/** Uses the last step if a status is configured twice. */
const getShippingStatusItem = (steps: Steps, status: string): ShippingStatusConfig | undefined =>
  steps?.findLast((step) => step.status === status);

export const TrackingStatusHelper = {
  getShippingStatusItem,
  getShippingStatus: ({ shipping_status = '' }: Pick<PurchaseBase, 'shipping_status'>) => shipping_status,
  /** Returns the index of the current step, or 0 if the status is unknown. */
  getCurrentStep: (steps: Steps, status: string) =>
    Math.max(0, steps?.findLastIndex((step) => step.status === status) ?? 0),
  getShippingStatusPosition: (steps: Steps, status: string) => getShippingStatusItem(steps, status)?.position ?? 0,
  /** Returns true if a purchase with this status has a delivery tab when opened from a list. */
  getShippingStatusOpenShippingTab: (steps: Steps, status: string) =>
    getShippingStatusItem(steps, status)?.open_shipping_tab === 1,
  getLabelStep: (steps: Steps) => (steps ?? []).map(({ label }) => label),
  getShowTopBarButton: (step: ShippingStatusConfig | undefined) => Boolean(step?.show_topbar_button),
  getTopBarTitle: ({ topbar_title = '' }: DeliveringEntry) => topbar_title,
  getTopBarMessage: ({ topbar_message = '' }: DeliveringEntry) => topbar_message,
  getOnlineOrder: ({ online_order }: DeliveringEntry) => online_order === '1',
  getId: ({ id = '' }: DeliveringEntry) => id,
  getIncrementId: ({ increment_id = '' }: DeliveringEntry) => increment_id,
};
