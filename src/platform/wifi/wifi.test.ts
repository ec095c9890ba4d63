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
  ['is on after a while', 'agreed', ['', 'Café', 'Shop'], true],
  ['never gets onto, whatever it says', 'agreed', ['Café'], false],
  ['may not join', 'refused', ['Shop'], false],
  ['was on before, and may not name', 'joined', [''], true],
])('a network that the phone %s', async (_, outcome, networks, expected) => {
  jest.useFakeTimers();
  phone.join.mockResolvedValue(outcome);
  phone.getNetwork.mockResolvedValue(networks.at(-1));
  for (const network of networks) phone.getNetwork.mockResolvedValueOnce(network);
  const joining = wifi.wifiConnect({ ssid: 'Shop', password: 'secret' });
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await joining).toBe(expected);
});
