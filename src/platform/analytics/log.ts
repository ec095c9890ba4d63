import type { Analytics } from './types';

type Logged = readonly [operation: keyof Analytics, ...details: unknown[]];

/** The latest calls, for developers and tests. */
export const analyticsLog: Logged[] = [];

const note = (...entry: Logged) => {
  analyticsLog.push(entry);
  if (analyticsLog.length > 500) analyticsLog.shift();
};

/** Sends nothing. */
export const logOnly: Analytics = {
  setCollection: async (enabled) => note('setCollection', enabled),
  setConsent: async (consents) => note('setConsent', consents),
  logEvent: (name, parameters) => note('logEvent', name, parameters),
  logScreen: (name) => note('logScreen', name),
  tagScreen: (name) => note('tagScreen', name),
  setIdentity: (identity) => note('setIdentity', identity),
  setUserProperty: (name, value) => note('setUserProperty', name, value),
  endIdentity: () => note('endIdentity'),
};
