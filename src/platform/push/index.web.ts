import { device } from '@/platform/device';
import { getSandboxUrl } from '@/platform/settings/sandbox';
import type { IsPushAllowed, PushMessage, StartPush } from './types';

/** Simulates the delay with which phones get their token, in milliseconds. */
const TOKEN_DELAY = 1500;

/** The sandbox simulates the push service for browsers. With another backend, there is none. */
export const startPush: StartPush = ({ onRegister, onNotification }) => {
  const url = getSandboxUrl('push');
  if (!url) return;
  const stream = new EventSource(url);
  stream.addEventListener('error', () => {
    if (stream.readyState === EventSource.CLOSED) console.log('Could not reach the push service');
  });
  stream.addEventListener('message', ({ data }: MessageEvent<string>) => {
    const received: Partial<PushMessage> = JSON.parse(data);
    const { userInteraction = false, foreground = document.visibilityState === 'visible' } = received;
    onNotification({
      message: received.message,
      foreground: foreground && !userInteraction,
      userInteraction,
      data: received.data ?? {},
    });
  });
  setTimeout(async () => onRegister(`browser-${await device.uniqueId()}`), TOKEN_DELAY);
};

export const isPushAllowed: IsPushAllowed = async () => true;
