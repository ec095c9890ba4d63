import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { links } from '@/platform/links';
import type { PushMessage } from '@/platform/push';
import { confirmOpening } from './confirmOpening';
import { notificationType, readNotification } from './notification';

const isWebAddress = (address: string) => /^https?:\/\/[^/]/i.test(address);

async function openWebLink(address: string) {
  try {
    await links.open(address);
  } catch (error) {
    console.log('An error occurred', error);
  }
}

/**
 * Does what a push message asks for, or an alert that the customer has opened in the inbox.
 * A link that arrives behind the customer's back waits in the phone's own list until it is tapped.
 */
export const onNotification =
  (received: PushMessage): AppThunk =>
  () => {
    const { foreground, message = '', userInteraction } = received;
    const { actionType, entityId, internalLink, purchaseType, webLink } = readNotification(received);
    switch (actionType) {
      case notificationType.NORMAL:
        return;
      case notificationType.WEB_LINK:
        if (!isWebAddress(webLink)) return;
        if (foreground) confirmOpening(message, () => void openWebLink(webLink));
        else if (userInteraction) void openWebLink(webLink);
        return;
      case notificationType.APP_LINK:
        if (!foreground && !userInteraction) return;
        RouteManager.route(RouteManager.lightBoxNotification, {
          dataInternalLink: internalLink,
          dataEntityId: entityId,
          typeEntityId: purchaseType,
          message,
          foreground,
        });
        return;
      default:
        if (message) AlertManager.singleAlert(message);
    }
  };
