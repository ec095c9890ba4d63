export type * from './types';
import { Linking } from 'react-native';
import type { Links } from './types';

export const links: Links = {
  launchUrl: async () => (await Linking.getInitialURL()) ?? null,
  onUrl: (listener) => {
    const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
  open: async (url) => {
    await Linking.openURL(url);
  },
};
