/*
 * Tests the address operations through requests to the sandbox, as different customers. Bodies are
 * built by copying Ana's stored address and changing a few fields, so that each case differs from
 * a valid address only in what it names.
 */
import type { Address } from '@/account/addresses/addresses.state';
import { setUpSandbox } from '../setUpSandbox';

const { request } = setUpSandbox();

const addresses = async (as: string): Promise<Address[]> =>
  (await request('GET', 'customer/addresses', { as })).addresses;
const defaults = (all: readonly Address[]) =>
  all.filter((address) => address.is_default_billing || address.is_default_shipping).map(({ street }) => street);

test('Nayra has no address, Ana has one and Carmen has six', async () => {
  const counts = await Promise.all(['nayra', 'ana', 'carmen'].map(async (who) => (await addresses(who)).length));
  expect(counts).toEqual([0, 1, 6]);
});

test('a new address can become the default one, and can only be deleted once', async () => {
  const [home] = await addresses('ana');
  // The copy keeps both default marks of Ana's address. Saving it must therefore move them:
  // `defaults` lists only the new street afterwards. New addresses go to the end, hence `both[1]`
  // below.
  const other = { ...home, address_id: '', street: 'Calle Triana' };
  expect(await request('POST', 'customer/addresses', { as: 'ana', body: { address: other } })).toMatchObject({
    code: '0',
  });
  const both = await addresses('ana');
  expect([both.length, defaults(both)]).toEqual([2, ['Calle Triana']]);
  const path = `customer/addresses/${both[1]?.address_id}`;
  expect(await request('DELETE', path, { as: 'ana' })).toMatchObject({ status: 200, code: '0' });
  expect(await request('DELETE', path, { as: 'ana' })).toMatchObject({ status: 400, code: '-1' });
});

// Postcode 35328 lies in the right province, so the address is saved and "-2" only reports that
// nobody delivers there. Region 38 has its own label here, but contradicts the postcode. Address
// 10011 belongs to Carmen.
test.each([
  ['without delivery', { postcode: '35328' }, { status: 200, code: '-2' }],
  ['in another province', { region: '38', region_label: 'Santa Cruz de Tenerife' }, { status: 400, code: '-1' }],
  ['with a foreign phone number', { telephone: '+4915123456789' }, { status: 200, code: '0' }],
  ["with another province's name", { region_label: 'Santa Cruz de Tenerife' }, { status: 400, code: '-1' }],
  ['of another customer', { address_id: '10011' }, { status: 400, code: '-1' }],
])('returns the right code for an address %s', async (_, change, answer) => {
  const [home] = await addresses('ana');
  expect(
    await request('PUT', 'customer/addresses', { as: 'ana', body: { address: { ...home, ...change } } }),
  ).toMatchObject(answer);
});
