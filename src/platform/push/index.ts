export type * from './types';
import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import type { IsPushAllowed, PushMessage, StartPush } from './types';

/** Returns the app's data of a message. Apple's service mixes it with its own fields. */
function getAppData({ content, trigger }: Notifications.NotificationRequest): PushMessage['data'] {
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined;
  return payload ?? content.data ?? {};
}

/**
 * While the app is in the background, phones report only tapped messages. So `foreground` is the opposite of
 * `userInteraction`.
 */
const toPushMessage = ({ request }: Notifications.Notification, userInteraction: boolean): PushMessage => ({
  message: request.content.body ?? request.content.title ?? undefined,
  foreground: !userInteraction,
  userInteraction,
  data: getAppData(request),
});

async function register() {
  try {
    // On Android, `setUpPush` has already asked for permission.
    if (Platform.OS === 'ios') await Notifications.requestPermissionsAsync();
    await Notifications.getDevicePushTokenAsync();
  } catch (error) {
    console.log('Could not get a push token', error);
  }
}

export const startPush: StartPush = ({ onRegister, onNotification }) => {
  // While the app is open, it shows messages itself. Don't let the system show them, too.
  Notifications.setNotificationHandler(null);
  const reportTap = ({ notification }: Notifications.NotificationResponse) =>
    onNotification(toPushMessage(notification, true));
  Notifications.addNotificationReceivedListener((received) => onNotification(toPushMessage(received, false)));
  Notifications.addNotificationResponseReceivedListener(reportTap);
  // Report the tap that started the app: it happened before the listener was added.
  const launchTap = Notifications.getLastNotificationResponse();
  Notifications.clearLastNotificationResponse();
  if (launchTap) reportTap(launchTap);
  // Also called with the first token.
  Notifications.addPushTokenListener(({ data }) => onRegister(String(data)));
  void register();
};

export const isPushAllowed: IsPushAllowed = async () => (await Notifications.getPermissionsAsync()).granted;
