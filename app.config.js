const { require: load } = require('tsx/cjs/api');

const { readSettings } = load('./settings.ts', __filename);

/** What an iPhone says when it asks for a permission. */
const why = require('./src/resources/permissions/en.json');

const pictures = './src/resources/assets/app';
const green = '#1C752C';

const settings = readSettings(process.env);

/** @type {import('expo/config').ExpoConfig} */
module.exports = {
  name: 'Velmarket',
  slug: 'velmarket',
  version: '1.0.0',
  scheme: 'velmarket',
  orientation: 'portrait',
  platforms: ['android', 'ios', 'web'],
  icon: `${pictures}/icon.png`,
  plugins: [
    ['expo-splash-screen', { image: `${pictures}/splash.png`, backgroundColor: green }],
    'expo-secure-store',
    'expo-notifications',
    ['expo-tracking-transparency', { userTrackingPermission: why.NSUserTrackingUsageDescription }],
    ['expo-local-authentication', { faceIDPermission: why.NSFaceIDUsageDescription }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: why.NSLocationWhenInUseUsageDescription,
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
      },
    ],
    [
      'expo-camera',
      { cameraPermission: why.NSCameraUsageDescription, microphonePermission: false, recordAudioAndroid: false },
    ],
  ],
  locales: { es: './src/resources/permissions/es.json' },
  android: {
    package: 'com.velmarket.app',
    // The push service's own file, which its console gives out.
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        data: { scheme: 'https', host: settings.LINK_HOST },
      },
    ],
    adaptiveIcon: { foregroundImage: `${pictures}/adaptive-icon.png`, backgroundColor: green },
  },
  ios: {
    bundleIdentifier: 'com.velmarket.app',
    supportsTablet: false,
    associatedDomains: [`applinks:${settings.LINK_HOST}`],
  },
  web: { bundler: 'metro', output: 'single', favicon: `${pictures}/favicon.png` },
  extra: settings,
};
