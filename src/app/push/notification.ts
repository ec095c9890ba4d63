import type { PushMessage } from '@/platform/push';

/** What a message wants of the app. Any other kind only has a text to show. */
export const notificationType = { NORMAL: '1', WEB_LINK: '2', APP_LINK: '3' } as const;

/** Of a purchase; anything else stands for an online order. */
export const isShopPurchase = (purchaseType: string | undefined): boolean => purchaseType === '1';

/** Google's service turns every value into a text; Apple's and the inbox keep numbers. */
const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');

/** Reads the app's own part of a message, or of an alert in the inbox: what is missing or malformed is empty. */
export function readNotification({ data }: Pick<PushMessage, 'data'>) {
  const fields: Partial<PushMessage['data']> = data ?? {};
  return {
    actionType: textOf(fields.action_type),
    /** The receipt, order, rating or coupon that the target shows. */
    entityId: textOf(fields.entity_id),
    /** The key of the target scene. */
    internalLink: textOf(fields.internal_link),
    purchaseType: textOf(fields.purchase_type),
    webLink: textOf(fields.web_link),
  };
}

/** An app link on its way to its target. */
export type NotificationParams = {
  dataInternalLink: string;
  dataEntityId: string;
  typeEntityId: string;
  message: string;
  foreground: boolean;
};
