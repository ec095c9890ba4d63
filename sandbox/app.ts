/*
 * Serves the sandbox's start address, version and configuration, and accepts registrations for
 * push notifications without storing them. The version and configuration are put together for each
 * request, and the stored overrides are merged over them last, so an override wins and works from
 * the next request on.
 */
import { readSettings } from '../settings';
import { getConfiguration } from './configuration';
import { isRecord, oneOf, record, text } from './contract';
import { operation } from './operation';
import { createResettableState } from './state';

/**
 * Read once when the module loads, so a later change to the environment has no effect here.
 */
const settings = readSettings(process.env);

type Json = Readonly<Record<string, unknown>>;

/** Changes by tests and developers to the responses of `config/info` and `config/version`. */
const overrides = createResettableState((): { config: Json; version: Json } => ({ config: {}, version: {} }));

/** Merges changes into the overrides. Null removes an override. */
export function overrideConfig(change: { config?: Json; version?: Json }): void {
  const { config, version } = overrides.now;
  // A part that is left out of the change merges an empty object and so stays as it was.
  overrides.now = { config: merge(config, change.config ?? {}), version: merge(version, change.version ?? {}) };
}

/**
 * Records merge field by field, and other values replace the old one. `{ a: { b: 1, c: 2 } }`
 * changed by `{ a: { b: null } }` gives `{ a: { c: 2 } }`. The base itself isn't modified, which
 * matters because it can be the stored overrides.
 */
function merge(base: Json, change: Json): Json {
  const result: Record<string, unknown> = { ...base };
  for (const [name, value] of Object.entries(change)) {
    const current = base[name];
    if (value === null) delete result[name];
    else result[name] = isRecord(value) ? merge(isRecord(current) ? current : {}, value) : value;
  }
  return result;
}

/** Overridden value of a configuration field, if any. */
export const getConfigOverride = (name: string): unknown => overrides.now.config[name];

export const appOperations = [
  operation('GET', '/', { token: 'anonymous', versioned: false }, ({ origin }) => ({
    [settings.APP_END_POINT]: `${origin}/`,
  })),

  // Outdated apps send this request, too, so it accepts any `apiVersion`.
  operation(
    'GET',
    'config/version',
    { token: 'anonymous', versioned: false, query: { apiVersion: text, env: oneOf('360') } },
    () => {
      const version = {
        app_version: Number(settings.API_VERSION),
        app_force_update: false,
        app_download_url_ios: 'https://www.velmarket.example/app/ios',
        app_download_url_android: 'https://www.velmarket.example/app/android',
      };
      return merge(version, overrides.now.version);
    },
  ),

  operation('GET', 'config/info', { token: 'anonymous' }, (input) =>
    merge(getConfiguration(input), overrides.now.config),
  ),

  operation(
    'POST',
    '/rest/app/V1/customer/pushnotification',
    {
      token: 'either',
      versioned: false,
      body: { pushNotificationRequest: record({ phone_id: text, token: text, device: oneOf('android', 'ios') }) },
    },
    () => ({ code: '0', message: '' }),
  ),
];
