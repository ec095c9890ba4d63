import { AlertManager } from '@/app/alerts/AlertManager';
import { RouteManager } from '@/app/router/RouteManager';
import type { AppThunk } from '@/app/store';
import { links } from '@/platform/links';
import type { PushMessage } from '@/platform/push';
import { confirmOpening } from './confirmOpening';
import { notificationType, parseNotification } from './notification';

const isWebUrl = (url: string) => /^https?:\/\/[^/]/i.test(url);

async function openWebLink(url: string) {
  try {
    await links.open(url);
  } catch (error) {
    console.log('Could not open the link', error);
  }
}

/**
 * Handles a push message, or an alert that the customer has opened in the inbox. Links that arrive while the app is in
 * the background open only when the customer taps the notification.
 */
export const onNotification =
  (received: PushMessage): AppThunk =>
  () => {
    const { foreground, message = '', userInteraction } = received;
    const { actionType, entityId, internalLink, purchaseType, webLink } = parseNotification(received);
    switch (actionType) {
      case notificationType.NORMAL:
        return;
      case notificationType.WEB_LINK:
        if (!isWebUrl(webLink)) return;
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
