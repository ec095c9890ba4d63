import { PostHog, PostHogPersistedProperty } from 'posthog-react-native';
import { storage } from '../storage';

/** Sends events in batches. Those that wait are stored on the phone. */
export class AnalyticsClient extends PostHog {
  constructor(key: string, host: string) {
    super(key, {
      host,
      customStorage: {
        getItem: async (name) => (await storage.readAll([name]))[name] ?? null,
        setItem: (name, value) => storage.write({ [name]: value }),
      },
      defaultOptIn: false,
      // One of these events would contain the URL that opened the app.
      captureAppLifecycleEvents: false,
      disableGeoip: true,
      disableRemoteFeatureFlags: true,
      disableSurveys: true,
      setDefaultPersonProperties: false,
    });
  }

  /** Sends nothing, not even a retry, after the customer has withdrawn the consent. */
  override async fetch(...request: Parameters<PostHog['fetch']>) {
    if (this.optedOut) throw new Error('No consent to send events');
    return super.fetch(...request);
  }

  /** The waiting events keep the identity that they were captured with. */
  endIdentity(): void {
    this.flush().catch((error: unknown) => console.log('The events wait for the next attempt', error));
    this.reset([PostHogPersistedProperty.OptedOut]);
  }

  async deleteAllAndOptOut(): Promise<void> {
    // Wait until the stored events are loaded: otherwise, they would replace the empty queue.
    await this.ready();
    this.setPersistedProperty(PostHogPersistedProperty.Queue, null);
    this.reset([]);
    await this.optOut();
  }
}
