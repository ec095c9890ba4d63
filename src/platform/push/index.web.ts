import { device } from '@/platform/device';
import { sandboxAddress } from '@/platform/settings/sandbox';
import type { IsPushAllowed, PushMessage, StartPush } from './types';

/** A phone, too, has its token only after a moment: the app's first requests go ahead of it. */
const TOKEN_DELAY = 1500;

/** In the browser the sandbox plays the push service; with any other backend there is none. */
export const startPush: StartPush = ({ onRegister, onNotification }) => {
  const address = sandboxAddress('push');
  if (!address) return;
  const stream = new EventSource(address);
  stream.addEventListener('error', () => {
    if (stream.readyState === EventSource.CLOSED) console.log('No push service');
  });
  stream.addEventListener('message', ({ data }: MessageEvent<string>) => {
    const sent: Partial<PushMessage> = JSON.parse(data);
    const { userInteraction = false, foreground = document.visibilityState === 'visible' } = sent;
    onNotification({
      message: sent.message,
      foreground: foreground && !userInteraction,
      userInteraction,
      data: sent.data ?? {},
    });
  });
  setTimeout(async () => onRegister(`browser-${await device.uniqueId()}`), TOKEN_DELAY);
};

export const isPushAllowed: IsPushAllowed = async () => true;
