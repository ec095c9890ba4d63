const { require: load } = require('tsx/cjs/api');

const { readSettings } = load('./settings.ts', __filename);

const pictures = './src/resources/assets/app';
const green = '#1C752C';

/** @type {import('expo/config').ExpoConfig} */
module.exports = {
  name: 'Velmarket',
  slug: 'velmarket',
  version: '1.0.0',
  scheme: 'velmarket',
  orientation: 'portrait',
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  icon: `${pictures}/icon.png`,
  plugins: [['expo-splash-screen', { image: `${pictures}/splash.png`, backgroundColor: green }], 'expo-secure-store'],
  android: {
    package: 'com.velmarket.app',
    adaptiveIcon: { foregroundImage: `${pictures}/adaptive-icon.png`, backgroundColor: green },
  },
  ios: { bundleIdentifier: 'com.velmarket.app', supportsTablet: false },
  web: { bundler: 'metro', output: 'single', favicon: `${pictures}/favicon.png` },
  extra: readSettings(process.env),
};
