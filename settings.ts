/**
 * The build's settings. Each can be set in the environment under its own name when the app is built;
 * the defaults make an app that talks to the sandbox.
 */
const defaults = {
  /** Where the app asks for the backend's address. */
  BASE_URL: 'http://127.0.0.1:4600/',
  /** The name under which that answer holds the address. */
  APP_END_POINT: 'app_url',
  API_VERSION: '12',
  DEFAULT_STORE_CODE: 'velmarket_gc',
  APP_ACCESS_TOKEN_ANONIMOUS: 'sandbox-anonymous',
  /** The session recorder's key; without one nothing is recorded. */
  UX_CAM: '',
  /** The analytics service's key and server, such as https://eu.example.com. Without a key, events stay on the device. */
  ANALYTICS_KEY: '',
  ANALYTICS_HOST: '',
  /** Sent when a wallet card is removed. */
  WALLET_REMOVE_PIN_CODE: 'quelmirt',
  /** The number that a call to the customer service dials. */
  PHONE: '900100200',
  /** Lets Android show maps. */
  GOOGLE_MAPS_KEY: '',
  /** Where browsers get their maps from: an address with {z}, {x} and {y} in it. Without one, the sandbox draws them. */
  MAP_TILES: '',
  /** The sites of the brochure widget's provider and of the online viewer for PDF files, with a slash at the end. Without one, the sandbox plays it. */
  BROCHURE_WIDGET: '',
  DOCUMENT_VIEWER: '',
  /** The site whose links open the app on a phone. */
  LINK_HOST: 'www.velmarket.example',
  /** The site of the company's foundation. */
  FOUNDATION_URL: 'https://fundacion.velmarket.example',
  /** The chain's pages on the social networks, where the backend names no others. */
  TWITTER_URL: 'https://www.velmarket.example/twitter',
  FACEBOOK_URL: 'https://www.velmarket.example/facebook',
  /** Opens the page in the network's own app; without it, and without the app, the page above opens. */
  FACEBOOK_APP_URL: '',
  INSTAGRAM_URL: 'https://www.velmarket.example/instagram',
  PINTEREST_URL: 'https://www.velmarket.example/pinterest',
  YOUTUBE_URL: 'https://www.velmarket.example/youtube',
  /** A whole number. The stores take only a higher one than any before. */
  BUILD_NUMBER: '1',
  /** What the app says of its own version. Without it: the version and the number above. */
  APP_BUILD_NAME_IOS: '',
  APP_BUILD_NAME_ANDROID: '',
};

export type Settings = typeof defaults;

export function readSettings(environment: Readonly<Record<string, string | undefined>>): Settings {
  const names = Object.keys(defaults) as (keyof Settings)[];
  return Object.fromEntries(names.map((name) => [name, environment[name] ?? defaults[name]])) as Settings;
}

/** Checks the settings of a build. The app itself doesn't need this. */
export function checkSettings({ ANALYTICS_KEY, ANALYTICS_HOST }: Settings) {
  // Without a host, the analytics package sends the customers' data to a server in the USA.
  if (ANALYTICS_KEY && !ANALYTICS_HOST) throw new Error('ANALYTICS_KEY is set: set ANALYTICS_HOST, too.');
}
