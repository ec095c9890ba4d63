export type * from './types';
import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import type { IsPushAllowed, PushMessage, StartPush } from './types';

/** The app's own part of a message. Apple's service leaves it among the message's other fields. */
function dataOf({ content, trigger }: Notifications.NotificationRequest): PushMessage['data'] {
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined;
  return payload ?? content.data ?? {};
}

/** An untapped message is only reported while the app is before the customer's eyes. */
const messageOf = ({ request }: Notifications.Notification, userInteraction: boolean): PushMessage => ({
  message: request.content.body ?? request.content.title ?? undefined,
  foreground: !userInteraction,
  userInteraction,
  data: dataOf(request),
});

async function register() {
  try {
    // Android's permission has been asked for before.
    if (Platform.OS === 'ios') await Notifications.requestPermissionsAsync();
    await Notifications.getDevicePushTokenAsync();
  } catch (error) {
    console.log('No push token', error);
  }
}

export const startPush: StartPush = ({ onRegister, onNotification }) => {
  // What arrives while the app is open, the app tells itself. The system would show it, too.
  Notifications.setNotificationHandler(null);
  const open = ({ notification }: Notifications.NotificationResponse) => onNotification(messageOf(notification, true));
  Notifications.addNotificationReceivedListener((received) => onNotification(messageOf(received, false)));
  Notifications.addNotificationResponseReceivedListener(open);
  // The tap that launched the app came before anybody listened.
  const launch = Notifications.getLastNotificationResponse();
  Notifications.clearLastNotificationResponse();
  if (launch) open(launch);
  // The first token comes this way too.
  Notifications.addPushTokenListener(({ data }) => onRegister(String(data)));
  void register();
};

export const isPushAllowed: IsPushAllowed = async () => (await Notifications.getPermissionsAsync()).granted;
