/** A push message, in the same form for all platforms. */
export type PushMessage = {
  message?: string;
  /** True if the app was in the foreground when the message arrived. */
  foreground: boolean;
  /** True if the customer has tapped the message. */
  userInteraction: boolean;
  data: Readonly<Record<string, unknown>>;
};

export type PushListeners = {
  onRegister: (token: string) => void;
  onNotification: (message: PushMessage) => void;
};

/** Registers the device and listens to push messages. On iPhones, asks for permission first. Call it once per start. */
export type StartPush = (listeners: PushListeners) => void;

/** Returns whether the phone shows the app's notifications, without asking the customer. */
export type IsPushAllowed = () => Promise<boolean>;
