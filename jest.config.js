const moduleNameMapper = { '^@/(.*)$': '<rootDir>/src/$1' };

// Packages that come in a form which Node can't run as it is.
const written = [
  'react-native',
  '@react-native',
  '@react-native-community',
  'expo',
  '@expo',
  '@react-navigation',
  'react-redux',
  '@reduxjs',
  'immer',
];

const onPhone = (displayName, platform, folder) => ({
  displayName,
  preset: `jest-expo/${platform}`,
  roots: [`<rootDir>/${folder}`],
  setupFiles: ['<rootDir>/jest.setup.js'],
  moduleNameMapper,
  transformIgnorePatterns: [`/node_modules/(?!(${written.join('|')})/?)`],
});

module.exports = {
  // The first screen that a test opens brings all the others: on a busy machine that takes its time.
  testTimeout: 30_000,
  projects: [
    { ...onPhone('app', 'android', 'src'), testPathIgnorePatterns: ['/platform/.*\\.web\\.test\\.ts$'] },
    // Services that need a page.
    {
      displayName: 'browser',
      preset: 'jest-expo/web',
      roots: ['<rootDir>/src/platform'],
      testMatch: ['**/*.web.test.ts'],
      moduleNameMapper,
    },
    // The whole app, as each kind of phone starts it.
    { ...onPhone('android', 'android', 'phone'), testEnvironment: '<rootDir>/phone/environment.js' },
    { ...onPhone('ios', 'ios', 'phone'), testEnvironment: '<rootDir>/phone/environment.js' },
    {
      displayName: 'sandbox',
      testEnvironment: 'node',
      roots: ['<rootDir>/sandbox', '<rootDir>/scripts'],
      moduleNameMapper,
    },
  ],
};
