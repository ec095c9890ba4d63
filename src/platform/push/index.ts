export type * from './types';
import * as Notifications from 'expo-notifications';
import { AppState } from 'react-native';
import type { PushMessage, StartPush } from './types';

function messageOf({ request }: Notifications.Notification, userInteraction: boolean): PushMessage {
  const { body, data } = request.content;
  return {
    message: body ?? undefined,
    foreground: AppState.currentState === 'active',
    userInteraction,
    data: data ?? {},
  };
}

export const startPush: StartPush = ({ onRegister, onNotification }) => {
  Notifications.addNotificationReceivedListener((received) => onNotification(messageOf(received, false)));
  Notifications.addNotificationResponseReceivedListener(({ notification }) =>
    onNotification({ ...messageOf(notification, true), foreground: false }),
  );
  Notifications.addPushTokenListener(({ data }) => onRegister(String(data)));
  Notifications.getDevicePushTokenAsync()
    .then(({ data }) => onRegister(String(data)))
    .catch((error: unknown) => console.log('No push token', error));
};
