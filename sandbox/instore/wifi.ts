/*
 * Simulates the Wi-Fi of a phone: which networks are in range, which one it has joined, and a
 * login page that answers only on the guest network. The routes change the shared `phoneState`,
 * but answer with what `getWifiState` derives from it.
 */
import { Hono } from 'hono';
import { ContractError, flag, parseJsonBody, optional, record, text } from '../contract';
import { operation } from '../operation';
import { createResettableState } from '../state';

/** Open network for customers. Its login portal gives them internet access. */
export const guestNetwork = 'Velmarket Clientes';
export const shopNetwork = { ssid: 'Velmarket Tienda', password: 'velmarket', cipher_type: 'WPA' };

/**
 * The keys are also the list of networks that exist in the simulation.
 */
const passwords: Readonly<Record<string, string>> = {
  'Cafetería Faro': 'cortado',
  [guestNetwork]: '',
  [shopNetwork.ssid]: shopNetwork.password,
};

/** Wi-Fi state of the simulated phone: a browser can't read the real one. */
const phoneState = createResettableState(() => ({ isOn: true, isInShop: true, ssid: '' }));

function getWifiState() {
  const { isOn, isInShop, ssid } = phoneState.now;
  // Outside the shop, networks whose name starts with the chain's prefix disappear, which leaves
  // only the café's. A new shop network needs that prefix too.
  const inRange = isOn ? Object.keys(passwords).filter((name) => isInShop || !name.startsWith('Velmarket')) : [];
  // The stored network is hidden, not forgotten, when it is out of range: the phone is on it again
  // once it is back in range.
  return { isOn, inRange, ssid: inRange.includes(ssid) ? ssid : '' };
}

const joinRequestSchema = record({ ssid: text, password: text });
const wifiChangesSchema = record({ isOn: optional(flag), isInShop: optional(flag), ssid: optional(text) });

export const phoneWifiRoutes = new Hono()
  .get('/', (context) => context.json(getWifiState()))
  .post('/', async (context) => {
    const { ssid, password } = joinRequestSchema(await parseJsonBody(context.req), 'body');
    // A wrong password or a network out of range is no error. The state stays as it was, and the
    // caller sees that from the `ssid` in the response.
    if (getWifiState().inRange.includes(ssid) && passwords[ssid] === password) phoneState.now.ssid = ssid;
    return context.json(getWifiState());
  })
  .patch('/', async (context) => {
    const { now } = phoneState;
    const {
      isOn = now.isOn,
      isInShop = now.isInShop,
      ssid = now.ssid,
    } = wifiChangesSchema(await parseJsonBody(context.req), 'body');
    // Fields missing from the request keep their value. Unlike a POST, this sets the network
    // without asking for its password.
    phoneState.now = { isOn, isInShop, ssid };
    return context.json(getWifiState());
  });

/** Login page of the guest network. It can't be reached from other networks. */
export const portalRoutes = new Hono().get('/', ({ req, text: answer }) => {
  // Uses the derived state, so switching Wi-Fi off or leaving the shop also closes the portal.
  if (getWifiState().ssid !== guestNetwork)
    throw new ContractError('the portal is there for who is on the network of the guests', 404);
  if (req.header('authorization')) throw new ContractError("the portal isn't the backend: it gets no token", 400);
  return answer('Welcome');
});

export const wifiOperations = [
  operation('GET', 'wifi/url', { token: 'customer' }, ({ origin }) => ({ url: `${origin}/wifi/portal` })),
];
