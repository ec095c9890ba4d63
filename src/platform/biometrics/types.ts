export type BiometricPrompt = { title: string; description: string; cancel: string };

/** Confirms that the phone's owner is using it: with a fingerprint or a face, or with the phone's PIN instead. */
export type Biometrics = {
  /**
   * Returns `undefined` without a sensor, and on phones also without a registered fingerprint or face. Browsers don't
   * report the type of sensor: there, it is always 'finger'.
   */
  getSensorType: () => Promise<'face' | 'finger' | undefined>;
  /** Resolves to false if the customer has canceled the question, or if it has failed. */
  confirm: (prompt: BiometricPrompt) => Promise<boolean>;
};
