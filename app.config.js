const { require: load } = require('tsx/cjs/api');

const { checkSettings } = load('./scripts/checkSettings.ts', __filename);
const { readSettings } = load('./settings.ts', __filename);
const { UniversalLinksManager } = load('./src/app/links/universalLink.rules.ts', __filename);

/** What an iPhone says when it asks for a permission. */
const why = {
  en: require('./src/resources/permissions/en.json'),
  es: require('./src/resources/permissions/es.json'),
};

const pictures = './src/resources/assets/app';
const green = '#1C752C';

checkSettings(process.env);
const settings = readSettings(process.env);

/** Version that the app stores show. */
const version = '1.0.0';
const buildName = `${version} (${settings.BUILD_NUMBER})`;

/** @type {import('expo/config').ExpoConfig} */
module.exports = {
  name: 'Velmarket',
  slug: 'velmarket',
  version,
  scheme: 'velmarket',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  icon: `${pictures}/icon.png`,
  plugins: [
    ['expo-splash-screen', { image: `${pictures}/splash.png`, backgroundColor: green, imageWidth: 288 }],
    'expo-secure-store',
    // Android draws the icon's shape alone, in the colour.
    ['expo-notifications', { icon: `${pictures}/notification.png`, color: green }],
    ['expo-tracking-transparency', { userTrackingPermission: why.en.NSUserTrackingUsageDescription }],
    ['expo-local-authentication', { faceIDPermission: why.en.NSFaceIDUsageDescription }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: why.en.NSLocationWhenInUseUsageDescription,
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        locationFullAccuracyPermission: false,
        motionUsagePermission: false,
      },
    ],
    [
      'expo-camera',
      { cameraPermission: why.en.NSCameraUsageDescription, microphonePermission: false, recordAudioAndroid: false },
    ],
    './scripts/android-links.js',
    './scripts/android-maps.js',
    './scripts/android-signing.js',
  ],
  // English, too: otherwise, an iPhone with both languages could ask in Spanish.
  locales: { en: { ios: why.en }, es: { ios: why.es } },
  android: {
    package: 'com.velmarket.app',
    versionCode: Number(settings.BUILD_NUMBER),
    // A new phone would get what a customer has stored without the login that it belongs to. iPhones leave it out, too.
    allowBackup: false,
    // The push service's own file, which its console gives out.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    config: { googleMaps: { apiKey: settings.GOOGLE_MAPS_KEY } },
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        // Any other page of the site belongs to the browser.
        data: Object.values(UniversalLinksManager).map((key) => ({
          scheme: 'https',
          host: settings.LINK_HOST,
          pathPrefix: `/${key}/`,
        })),
      },
    ],
    // The app doesn't use these permissions.
    blockedPermissions: [
      'android.permission.READ_EXTERNAL_STORAGE',
      'android.permission.READ_MEDIA_IMAGES',
      'android.permission.WRITE_EXTERNAL_STORAGE',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.WRITE_SETTINGS',
      'com.google.android.gms.permission.AD_ID',
    ],
    adaptiveIcon: { foregroundImage: `${pictures}/adaptive-icon.png`, backgroundColor: green },
  },
  ios: {
    bundleIdentifier: 'com.velmarket.app',
    buildNumber: settings.BUILD_NUMBER,
    supportsTablet: false,
    // Only the system encrypts. Without this, the store asks at each build.
    config: { usesNonExemptEncryption: false },
    // The site's apple-app-site-association lists the pages that open the app.
    associatedDomains: [`applinks:${settings.LINK_HOST}`],
    // The app joins the Wi-Fi of the shops, and knows whether the phone is on it.
    entitlements: {
      'com.apple.developer.networking.HotspotConfiguration': true,
      'com.apple.developer.networking.wifi-info': true,
    },
  },
  web: { bundler: 'metro', output: 'single', favicon: `${pictures}/favicon.png` },
  extra: {
    ...settings,
    // Expo Router isn't used: without this, Expo takes src/app for its pages.
    router: { root: 'app' },
    APP_BUILD_NAME_IOS: settings.APP_BUILD_NAME_IOS || buildName,
    APP_BUILD_NAME_ANDROID: settings.APP_BUILD_NAME_ANDROID || buildName,
  },
};
