export type Consent = 'analytics_storage' | 'ad_storage' | 'ad_user_data' | 'ad_personalization';
export type EventValue = string | number | boolean | null | undefined;
export type EventParameters = Readonly<Record<string, EventValue>>;

export type Analytics = {
  /** Events are dropped until collection is on. */
  setCollection: (enabled: boolean) => Promise<void>;
  /** Without `analytics_storage`, also turns collection off and deletes the events that haven't been sent yet. */
  setConsent: (consents: Readonly<Record<Consent, boolean>>) => Promise<void>;
  logEvent: (name: string, parameters: EventParameters) => void;
  logScreen: (name: string) => void;
  /** Adds the screen's name to the next events. */
  tagScreen: (name: string) => void;
  setIdentity: (identity: string) => void;
  setUserProperty: (name: string, value: string) => void;
  /** Sends the waiting events, then continues as an unknown user. */
  endIdentity: () => void;
};
