/*
 * Checks which environments `checkSettings` accepts and which it rejects. Each table row has a
 * title, an environment and, for rejections, a pattern for the message.
 */
import { sandboxDefaults } from '../settings';
import { checkSettings } from './checkSettings';

/**
 * A domain name, so it counts as a real backend that needs all settings.
 */
const BASE_URL = 'https://shop.example/';

test.each([
  ['the sandbox', {}],
  ['the sandbox, for a phone', { BASE_URL: 'http://192.168.1.20:4600/' }],
  [
    'another backend with all its settings',
    { ...sandboxDefaults, MAP_TILES: 'm', MAP_ATTRIBUTION: 'a', BROCHURE_WIDGET: 'b', DOCUMENT_VIEWER: 'd', BASE_URL },
  ],
  ['analytics', { ANALYTICS_KEY: 'key', ANALYTICS_HOST: 'https://eu.example' }],
])('accepts settings for %s', (_, environment) => {
  expect(() => checkSettings(environment)).not.toThrow();
});

// The patterns name the setting at fault, so an error about another one fails the test. In the
// first row, the lookahead also ensures that `PHONE`, which is set, isn't listed as missing.
test.each([
  ['sandbox defaults for another backend', { BASE_URL, PHONE: '900' }, /APP_ACCESS_TOKEN_ANONIMOUS(?!.*PHONE)/],
  ['an empty secret of a build server', { ...sandboxDefaults, BASE_URL, APP_ACCESS_TOKEN_ANONIMOUS: '' }, /APP_ACCESS/],
  ['an analytics key without a server', { ANALYTICS_KEY: 'key' }, /ANALYTICS_HOST/],
  ['a backend without a scheme', { BASE_URL: 'shop.example' }, /BASE_URL/],
  ['a backend with a port, but without a scheme', { BASE_URL: 'localhost:4600' }, /BASE_URL/],
  ['a URL as the host of links', { LINK_HOST: 'https://shop.example' }, /LINK_HOST/],
  ['a build number with a letter', { BUILD_NUMBER: 'v3' }, /BUILD_NUMBER/],
  ['an empty build number', { BUILD_NUMBER: '' }, /BUILD_NUMBER/],
])('rejects %s', (_, environment, message) => {
  expect(() => checkSettings(environment)).toThrow(message);
});
