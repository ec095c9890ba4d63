export type BiometricPrompt = { title: string; description: string; cancel: string };

/** The phone's owner shows a finger or a face. */
export type Biometrics = {
  /** What the device can check now; nothing when there is no sensor, or when nobody has enrolled. */
  find: () => Promise<'face' | 'finger' | undefined>;
  /** Resolves to false when it was cancelled or has failed. */
  confirm: (prompt: BiometricPrompt) => Promise<boolean>;
};
