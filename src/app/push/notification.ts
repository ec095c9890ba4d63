import type { PushMessage } from '@/platform/push';

/** Values of a push message's `action_type`. Messages with all other values only show their text. */
export const notificationType = { NORMAL: '1', WEB_LINK: '2', APP_LINK: '3' } as const;

/** True for a purchase in a shop, false for an online order. */
export const isShopPurchase = (purchaseType: string | undefined): boolean => purchaseType === '1';

/** Google's push service converts all values to strings, Apple's and the inbox keep numbers. */
const toStringOrEmpty = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

/** Parses the data of a push message or of an alert in the inbox. Missing and malformed fields become empty strings. */
export function parseNotification({ data }: Pick<PushMessage, 'data'>) {
  const fields: Partial<PushMessage['data']> = data ?? {};
  return {
    actionType: toStringOrEmpty(fields.action_type),
    /** Id of the receipt, order or coupon to show. */
    entityId: toStringOrEmpty(fields.entity_id),
    /** Key of the scene to open. */
    internalLink: toStringOrEmpty(fields.internal_link),
    purchaseType: toStringOrEmpty(fields.purchase_type),
    webLink: toStringOrEmpty(fields.web_link),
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
