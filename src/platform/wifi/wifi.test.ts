import { requireOptionalNativeModule } from 'expo';
import { wifi } from './index';

jest.mock('expo', () => {
  const phone = { getNetwork: jest.fn(), join: jest.fn() };
  return { requireOptionalNativeModule: () => phone };
});
jest.mock('expo-location', () => ({}));

const phone = requireOptionalNativeModule('') as { getNetwork: jest.Mock; join: jest.Mock };

afterEach(() => jest.useRealTimers());

test.each([
  ['is on after a while', true, ['', 'Café', 'Shop'], true],
  ['never gets onto, whatever it says', true, ['Café'], false],
  ['may not join', false, ['Shop'], false],
])('a network that the phone %s', async (_, isAgreed, networks, expected) => {
  jest.useFakeTimers();
  phone.join.mockResolvedValue(isAgreed);
  phone.getNetwork.mockResolvedValue(networks.at(-1));
  for (const network of networks) phone.getNetwork.mockResolvedValueOnce(network);
  const joining = wifi.wifiConnect({ ssid: 'Shop', password: 'secret' });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await joining).toBe(expected);
});
