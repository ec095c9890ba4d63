export type BiometricPrompt = { title: string; description: string; cancel: string };

/** Confirms that the phone's owner is using it: with a fingerprint or a face, or with the phone's PIN instead. */
export type Biometrics = {
  /**
   * On phones, `undefined` means that there is no sensor, or no registered fingerprint or face. Browsers don't report
   * the type of sensor.
   */
  getSensorType: () => Promise<'face' | 'finger' | undefined>;
  /** Resolves to false if the customer has canceled the question, or if it has failed. */
  confirm: (prompt: BiometricPrompt) => Promise<boolean>;
};
