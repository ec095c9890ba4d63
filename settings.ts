/** Defaults that only suit the sandbox. A build for another backend needs its own values. */
export const sandboxDefaults = {
  /** Field of the response from BASE_URL that contains the backend's URL. */
  APP_END_POINT: 'app_url',
  API_VERSION: '12',
  DEFAULT_STORE_CODE: 'velmarket_gc',
  APP_ACCESS_TOKEN_ANONIMOUS: 'sandbox-anonymous',
  /** The customer service's number. */
  PHONE: '900100200',
  /** URL of the map images in the browser, with {z}, {x} and {y} in it. If it is empty, the sandbox draws them. */
  MAP_TILES: '',
  /** Copyright notice of these images, as HTML. Most providers demand one, with a link. */
  MAP_ATTRIBUTION: '',
  /** URLs of two services that show brochures: a widget, and a viewer for PDF files. Each ends with a slash. */
  BROCHURE_WIDGET: '',
  DOCUMENT_VIEWER: '',
  /** Host name in the links that open the app on a phone, without "https://". */
  LINK_HOST: 'www.velmarket.example',
  FOUNDATION_URL: 'https://fundacion.velmarket.example',
  /** The chain's pages on the social networks. */
  TWITTER_URL: 'https://www.velmarket.example/twitter',
  FACEBOOK_URL: 'https://www.velmarket.example/facebook',
  INSTAGRAM_URL: 'https://www.velmarket.example/instagram',
  PINTEREST_URL: 'https://www.velmarket.example/pinterest',
  YOUTUBE_URL: 'https://www.velmarket.example/youtube',
};

/** The build's settings. Set them in the environment or in a `.env` file: see docs/releasing.md. */
const defaults = {
  ...sandboxDefaults,
  /** URL that returns the backend's URL. */
  BASE_URL: 'http://127.0.0.1:4600/',
  /**
   * Any value adds the screen, the customer's e-mail and the cart's value to analytics events: see docs/releasing.md.
   */
  UX_CAM: '',
  /**
   * The analytics service's key and server, such as https://eu.example.com. Without a key, events stay on the device.
   */
  ANALYTICS_KEY: '',
  ANALYTICS_HOST: '',
  /** PIN that the backend requires to remove a wallet card. */
  WALLET_REMOVE_PIN_CODE: 'quelmirt',
  /** Without one, Android shows lists instead of maps. */
  GOOGLE_MAPS_KEY: '',
  /** Opens the chain's page in the social network's own app. If that fails, FACEBOOK_URL opens. */
  FACEBOOK_APP_URL: '',
  /** A whole number, higher than in any earlier release. */
  BUILD_NUMBER: '1',
  /** The version that the app shows. Default: version and build number. */
  APP_BUILD_NAME_IOS: '',
  APP_BUILD_NAME_ANDROID: '',
};

export type Settings = typeof defaults;

export function readSettings(environment: Readonly<Record<string, string | undefined>>): Settings {
  const names = Object.keys(defaults) as (keyof Settings)[];
  return Object.fromEntries(names.map((name) => [name, environment[name] ?? defaults[name]])) as Settings;
}
