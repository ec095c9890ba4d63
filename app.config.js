const { require: load } = require('tsx/cjs/api');

const { checkSettings } = load('./scripts/checkSettings.ts', __filename);
const { readSettings } = load('./settings.ts', __filename);
const { UniversalLinksManager } = load('./src/app/links/universalLink.rules.ts', __filename);

/** Texts that iPhones show when the app asks for a permission. */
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
  orientation: 'default',
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  icon: `${pictures}/icon.png`,
  plugins: [
    ['expo-splash-screen', { image: `${pictures}/splash.png`, backgroundColor: green, imageWidth: 288 }],
    'expo-secure-store',
    // Android shows only the shape of this icon, in the colour below.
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
  // Include English: otherwise, an iPhone with both languages could show the Spanish texts.
  locales: { en: { ios: why.en }, es: { ios: why.es } },
  android: {
    package: 'com.velmarket.app',
    versionCode: Number(settings.BUILD_NUMBER),
    // A backup would restore stored data on a new phone, but not the login that it belongs to.
    allowBackup: false,
    // Configuration file of the push service. Download it from the service's console.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    config: { googleMaps: { apiKey: settings.GOOGLE_MAPS_KEY } },
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        // Only these pages of the site open in the app.
        data: ['https', 'http'].flatMap((scheme) =>
          Object.values(UniversalLinksManager).map((key) => ({
            scheme,
            host: settings.LINK_HOST,
            pathPrefix: `/${key}/`,
          })),
        ),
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
    // The app only uses the system's encryption. Without this, the App Store asks about it for each build.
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
    // The app doesn't use Expo Router. Without this, Expo would treat src/app as the router's folder.
    router: { root: 'app' },
    APP_BUILD_NAME_IOS: settings.APP_BUILD_NAME_IOS || buildName,
    APP_BUILD_NAME_ANDROID: settings.APP_BUILD_NAME_ANDROID || buildName,
  },
};
