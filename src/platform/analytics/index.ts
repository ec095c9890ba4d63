export type Consent = 'analytics_storage' | 'ad_storage' | 'ad_user_data' | 'ad_personalization';
export type EventValue = string | number | boolean | null | undefined | readonly object[];

/** What a build's analytics provider must do. */
export type AnalyticsProvider = {
  setCollection: (enabled: boolean) => Promise<void>;
  setConsent: (consents: Readonly<Partial<Record<Consent, boolean>>>) => Promise<void>;
  logEvent: (name: string, parameters: Readonly<Record<string, EventValue>>) => void;
  logScreen: (name: string) => void;
  setUserProperty: (name: string, value: string | null) => void;
};

export type Logged = readonly [operation: keyof AnalyticsProvider, ...details: unknown[]];

/** Without a provider, everything goes to a list that the developer and the tests can read. */
export const analyticsLog: Logged[] = [];
const note = (...entry: Logged) => {
  analyticsLog.push(entry);
  if (analyticsLog.length > 500) analyticsLog.shift();
};

const logOnly: AnalyticsProvider = {
  setCollection: async (enabled) => note('setCollection', enabled),
  setConsent: async (consents) => note('setConsent', consents),
  logEvent: (name, parameters) => note('logEvent', name, parameters),
  logScreen: (name) => note('logScreen', name),
  setUserProperty: (name, value) => note('setUserProperty', name, value),
};

export const analytics: AnalyticsProvider = logOnly;
