import { Linking } from 'react-native';
import { links } from '@/platform/links';
import { restartApp } from '.';

jest.mock('expo', () => ({ reloadAppAsync: async () => {} }));

test('a restart ignores the launch link, the next start does not', async () => {
  jest.mocked(Linking.getInitialURL).mockResolvedValue('https://velmarket.test/vemoturn/');
  await restartApp();
  expect(await links.launchUrl()).toBe(null);
  expect(await links.launchUrl()).toBe('https://velmarket.test/vemoturn/');
});
