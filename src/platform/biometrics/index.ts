export type * from './types';
import {
  AuthenticationType,
  authenticateAsync,
  cancelAuthenticate,
  hasHardwareAsync,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import type { Biometrics } from './types';

export const biometrics: Biometrics = {
  find: async () => {
    if (!(await hasHardwareAsync()) || !(await isEnrolledAsync())) return undefined;
    const types = await supportedAuthenticationTypesAsync();
    return types.every((type) => type === AuthenticationType.FACIAL_RECOGNITION) ? 'face' : 'finger';
  },
  confirm: async ({ title, description, cancel }) => {
    try {
      // Some Androids don't tell that the customer has cancelled, and refuse each further question. iPhones have no such call.
      await cancelAuthenticate().catch(() => undefined);
      const { success } = await authenticateAsync({
        promptMessage: title,
        promptDescription: description,
        cancelLabel: cancel,
      });
      return success;
    } catch {
      return false;
    }
  },
};
