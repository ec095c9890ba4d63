export type * from './types';
import * as SecureStore from 'expo-secure-store';
import type { Secrets } from './types';

export const secrets: Secrets = {
  read: (name) => SecureStore.getItemAsync(name),
  write: (name, value) => SecureStore.setItemAsync(name, value),
  remove: (name) => SecureStore.deleteItemAsync(name),
  onOtherTabChange: () => {},
};
