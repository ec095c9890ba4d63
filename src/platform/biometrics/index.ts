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
  getSensorType: async () => {
    if (!(await hasHardwareAsync()) || !(await isEnrolledAsync())) return undefined;
    const types = await supportedAuthenticationTypesAsync();
    return types.every((type) => type === AuthenticationType.FACIAL_RECOGNITION) ? 'face' : 'finger';
  },
  confirm: async ({ title, description, cancel }) => {
    try {
      // Cancel the previous question: some Android phones don't report that it was closed, and then refuse every new
      // one. iPhones don't have this function.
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
