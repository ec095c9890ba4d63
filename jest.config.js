const moduleNameMapper = { '^@/(.*)$': '<rootDir>/src/$1' };

// Packages that Babel transforms for Jest.
const untranspiled = [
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

const nativeProject = (displayName, platform, folder) => ({
  displayName,
  preset: `jest-expo/${platform}`,
  roots: [`<rootDir>/${folder}`],
  setupFiles: ['<rootDir>/jest.setup.js'],
  setupFilesAfterEnv: ['<rootDir>/jest.timers.js'],
  moduleNameMapper,
  transformIgnorePatterns: [`/node_modules/(?!(${untranspiled.join('|')})/?)`],
});

module.exports = {
  // In milliseconds. A test may have to compile all screens first, which is slow on a busy machine.
  testTimeout: 60_000,
  projects: [
    { ...nativeProject('app', 'android', 'src'), testPathIgnorePatterns: ['/platform/.*\\.web\\.test\\.ts$'] },
    // Browser versions of native services: they need a DOM.
    {
      displayName: 'browser',
      preset: 'jest-expo/web',
      roots: ['<rootDir>/src/platform'],
      testMatch: ['**/*.web.test.ts'],
      moduleNameMapper,
    },
    // Tests of the whole app, for Android and iOS.
    { ...nativeProject('android', 'android', 'phone'), testEnvironment: '<rootDir>/phone/environment.js' },
    { ...nativeProject('ios', 'ios', 'phone'), testEnvironment: '<rootDir>/phone/environment.js' },
    {
      displayName: 'sandbox',
      testEnvironment: 'node',
      roots: ['<rootDir>/sandbox', '<rootDir>/scripts'],
      moduleNameMapper,
    },
  ],
};
