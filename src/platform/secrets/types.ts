/** Secure storage, for tokens and remembered passwords. */
export type Secrets = {
  read: (name: string) => Promise<string | null>;
  write: (name: string, value: string) => Promise<void>;
  remove: (name: string) => Promise<void>;
  /** Calls the listener when another browser tab may have changed a secret. Never on phones. */
  onOtherTabChange: (listener: () => void) => void;
};
