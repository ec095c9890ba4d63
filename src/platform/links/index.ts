export type * from './types';
import { Linking } from 'react-native';
import { consumeRestartFlag } from '@/platform/restart';
import type { Links } from './types';

export const links: Links = {
  // After `restartApp`, the phone still returns the old launch link. Ignore it: its page may have crashed the app.
  launchUrl: async () => ((await consumeRestartFlag()) ? null : ((await Linking.getInitialURL()) ?? null)),
  onUrl: (listener) => {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
  open: async (url) => {
    await Linking.openURL(url);
  },
  openSettings: () => void Linking.openSettings(),
};
