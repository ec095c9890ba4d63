import { sandboxDefaults } from '../settings';
import { checkSettings } from './checkSettings';

const BASE_URL = 'https://shop.example/';

test.each([
  ['the sandbox', {}],
  ['the sandbox, for a phone', { BASE_URL: 'http://192.168.1.20:4600/' }],
  [
    'another backend with all its settings',
    { ...sandboxDefaults, MAP_TILES: 'm', BROCHURE_WIDGET: 'b', DOCUMENT_VIEWER: 'd', BASE_URL },
  ],
  ['analytics', { ANALYTICS_KEY: 'key', ANALYTICS_HOST: 'https://eu.example' }],
])('accepts settings for %s', (_, environment) => {
  expect(() => checkSettings(environment)).not.toThrow();
});

test.each([
  ['sandbox defaults for another backend', { BASE_URL, PHONE: '900' }, /APP_ACCESS_TOKEN_ANONIMOUS(?!.*PHONE)/],
  ['an empty secret of a build server', { ...sandboxDefaults, BASE_URL, APP_ACCESS_TOKEN_ANONIMOUS: '' }, /APP_ACCESS/],
  ['an analytics key without a server', { ANALYTICS_KEY: 'key' }, /ANALYTICS_HOST/],
])('rejects %s', (_, environment, message) => {
  expect(() => checkSettings(environment)).toThrow(message);
});
