import { storage } from '../storage';
import { wait } from '../wait';
import type { AnalyticsClient } from './client';
import type { Analytics, EventParameters } from './types';

/**
 * Delay before the analytics package is loaded, in milliseconds: the first event usually comes while the home screen
 * still loads.
 */
export const LOAD_DELAY = 3000;

/** Under this name, the package stores the waiting events and the identity. */
const EVENTS_STORAGE_KEY = '.posthog-rn.json';

type Task = (client: AnalyticsClient) => void;

/**
 * Connects the app to the analytics service. Its package is loaded after the start, and only with the customer's
 * consent.
 */
export function createAnalytics({
  ANALYTICS_KEY: key,
  ANALYTICS_HOST: host,
}: Record<'ANALYTICS_KEY' | 'ANALYTICS_HOST', string>): Analytics {
  let isCollecting = false;
  let client: AnalyticsClient | undefined;
  let waiting: Task[] = [];
  // `capture` adds `consents` and `userProperties` to each event.
  let consents: EventParameters = {};
  let userProperties: EventParameters = {};

  async function load() {
    await wait(LOAD_DELAY);
    if (waiting.length === 0) return;
    const { AnalyticsClient } = await import('./client');
    client ??= new AnalyticsClient(key, host);
    void client.optIn();
    for (const task of waiting.splice(0)) task(client);
  }

  function run(task: Task) {
    if (!isCollecting) return;
    if (client) return task(client);
    waiting.push(task);
    if (waiting.length === 1) void load();
  }

  function capture(event: string, parameters: EventParameters) {
    const values = Object.entries({ ...consents, ...userProperties, ...parameters });
    const properties = Object.fromEntries(values.map(([name, value]) => [name, value ?? null]));
    const timestamp = new Date();
    run((client) => client.capture(event, properties, { timestamp }));
  }

  return {
    setCollection: async (enabled) => {
      isCollecting = enabled;
      if (enabled) await client?.optIn();
    },
    setConsent: async (given) => {
      consents = Object.fromEntries(Object.entries(given).map(([name, value]) => [name, value ? 'granted' : 'denied']));
      if (given.analytics_storage) return;
      isCollecting = false;
      waiting = [];
      await (client ? client.deleteAllAndOptOut() : storage.remove([EVENTS_STORAGE_KEY]));
    },
    logEvent: capture,
    logScreen: (name) => capture('$screen', { $screen_name: name, screen_name: name, screen_class: name }),
    tagScreen: (name) => {
      userProperties = { ...userProperties, $screen_name: name };
    },
    setIdentity: (identity) => {
      if (identity) run((client) => client.identify(identity));
    },
    // Send the properties with each event. Storing them with the person would create profiles for guests.
    setUserProperty: (name, value) => {
      userProperties = { ...userProperties, [name]: value };
    },
    endIdentity: () => {
      userProperties = {};
      run((client) => client.endIdentity());
    },
  };
}
