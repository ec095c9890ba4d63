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

module.exports = {
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/android',
      roots: ['<rootDir>/src'],
      setupFiles: ['<rootDir>/jest.setup.js'],
      setupFilesAfterEnv: ['<rootDir>/jest.afterEach.js'],
      moduleNameMapper,
      transformIgnorePatterns: [`/node_modules/(?!(${written.join('|')})/?)`],
    },
    {
      displayName: 'sandbox',
      testEnvironment: 'node',
      roots: ['<rootDir>/sandbox', '<rootDir>/scripts'],
      moduleNameMapper,
    },
  ],
};
