/*
 * Tests `wifiConnect` with a mocked native module. Each row gives the answer to `join` and the
 * network names that the phone then reports.
 */
import { requireOptionalNativeModule } from 'expo';
import { wifi } from './index';

jest.mock('expo', () => {
  // Created once, so that the tested module and this test share the same mocks.
  const phone = { getNetwork: jest.fn(), join: jest.fn() };
  return { requireOptionalNativeModule: () => phone };
});
jest.mock('expo-location', () => ({}));

const phone = requireOptionalNativeModule('') as { getNetwork: jest.Mock; join: jest.Mock };

afterEach(() => jest.useRealTimers());

test.each([
  ['waits until the phone is connected', 'agreed', ['', 'Café', 'Shop'], true],
  ['returns false if the phone never connects, though the customer agreed', 'agreed', ['Café'], false],
  ['returns false if the customer refuses', 'refused', ['Shop'], false],
  ['returns true if the phone was already connected but hides the network', 'joined', [''], true],
])('wifiConnect: %s', async (_, outcome, networks, expected) => {
  jest.useFakeTimers();
  phone.join.mockResolvedValue(outcome);
  // The last name repeats once the list is used up: with '', 'Café', 'Shop', the third check
  // succeeds.
  phone.getNetwork.mockResolvedValue(networks.at(-1));
  for (const network of networks) phone.getNetwork.mockResolvedValueOnce(network);
  const joining = wifi.wifiConnect({ ssid: 'Shop', password: 'secret' });
  // Longer than all ten checks, which are a second apart.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await joining).toBe(expected);
});
