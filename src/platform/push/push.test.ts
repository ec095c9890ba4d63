import * as Notifications from 'expo-notifications';
import { startPush } from './index';

jest.mock('expo-notifications', () => ({
  addNotificationReceivedListener: jest.fn(),
  addNotificationResponseReceivedListener: jest.fn(),
  addPushTokenListener: jest.fn(),
  clearLastNotificationResponse: jest.fn(),
  getDevicePushTokenAsync: jest.fn(async () => ({ data: 'token' })),
  getLastNotificationResponse: jest.fn(),
  setNotificationHandler: jest.fn(),
}));

const link = { action_type: '3', internal_link: 'vemoTurn' };
const fromGoogle = { content: { body: 'Soon', data: link }, trigger: { type: 'push', remoteMessage: {} } };
const fromApple = { content: { body: 'Soon', data: null }, trigger: { type: 'push', payload: { aps: {}, ...link } } };

test.each([
  ["Google's", fromGoogle],
  ["Apple's", fromApple],
])('returns the data of a message of %s service, also if it has started the app', (_, request) => {
  const onNotification = jest.fn();
  const tapped = { notification: { request } } as unknown as Notifications.NotificationResponse;
  jest.mocked(Notifications.getLastNotificationResponse).mockReturnValueOnce(tapped);
  startPush({ onRegister: jest.fn(), onNotification });
  jest.mocked(Notifications.addNotificationReceivedListener).mock.lastCall?.[0](tapped.notification);
  expect(onNotification.mock.calls).toEqual(
    [true, false].map((userInteraction) => [
      { message: 'Soon', userInteraction, foreground: !userInteraction, data: expect.objectContaining(link) },
    ]),
  );
  expect(Notifications.clearLastNotificationResponse).toHaveBeenCalled();
  // The app shows the message itself, so the system must not.
  expect(Notifications.setNotificationHandler).toHaveBeenLastCalledWith(null);
});
