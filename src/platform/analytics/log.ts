import type { Analytics } from './types';

type LoggedCall = readonly [operation: keyof Analytics, ...details: unknown[]];

/** The latest calls to `loggingAnalytics`, for developers and tests. */
export const analyticsLog: LoggedCall[] = [];

const logCall = (...entry: LoggedCall) => {
  analyticsLog.push(entry);
  if (analyticsLog.length > 500) analyticsLog.shift();
};

/** Records the calls instead of sending anything. */
export const loggingAnalytics: Analytics = {
  setCollection: async (enabled) => logCall('setCollection', enabled),
  setConsent: async (consents) => logCall('setConsent', consents),
  logEvent: (name, parameters) => logCall('logEvent', name, parameters),
  logScreen: (name) => logCall('logScreen', name),
  tagScreen: (name) => logCall('tagScreen', name),
  setIdentity: (identity) => logCall('setIdentity', identity),
  setUserProperty: (name, value) => logCall('setUserProperty', name, value),
  endIdentity: () => logCall('endIdentity'),
};
