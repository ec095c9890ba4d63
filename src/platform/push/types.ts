/** A push message as the service hands it over. */
export type PushMessage = {
  message?: string;
  /** It arrived while the app was open before the customer's eyes. */
  foreground: boolean;
  /** The customer tapped it. */
  userInteraction: boolean;
  data: Readonly<Record<string, unknown>>;
};

export type PushListeners = {
  onRegister: (token: string) => void;
  onNotification: (message: PushMessage) => void;
};

/** Registers the device and listens for the rest of the run. */
export type StartPush = (listeners: PushListeners) => void;

/** Whether the phone shows the app's messages. It asks nobody. */
export type IsPushAllowed = () => Promise<boolean>;
