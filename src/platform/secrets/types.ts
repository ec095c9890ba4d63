/** Texts that nobody but the app may read: tokens and remembered passwords. */
export type Secrets = {
  read: (name: string) => Promise<string | null>;
  write: (name: string, value: string) => Promise<void>;
  remove: (name: string) => Promise<void>;
};
