import type { PushMessage } from '@/platform/push';

/** Type of a push message. All other types only show their text. */
export const notificationType = { NORMAL: '1', WEB_LINK: '2', APP_LINK: '3' } as const;

/** True for a purchase in a shop, false for an online order. */
export const isShopPurchase = (purchaseType: string | undefined): boolean => purchaseType === '1';

/** Google's push service converts all values to strings, Apple's and the inbox keep numbers. */
const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');

/** Parses the data of a push message or of an alert in the inbox. Missing and malformed fields become empty strings. */
export function readNotification({ data }: Pick<PushMessage, 'data'>) {
  const fields: Partial<PushMessage['data']> = data ?? {};
  return {
    actionType: textOf(fields.action_type),
    /** Id of the receipt, order, rating or coupon to show. */
    entityId: textOf(fields.entity_id),
    /** Key of the scene to open. */
    internalLink: textOf(fields.internal_link),
    purchaseType: textOf(fields.purchase_type),
    webLink: textOf(fields.web_link),
  };
}

/** Parameters of a push message that opens a scene. */
export type NotificationParams = {
  dataInternalLink: string;
  dataEntityId: string;
  typeEntityId: string;
  message: string;
  foreground: boolean;
};
