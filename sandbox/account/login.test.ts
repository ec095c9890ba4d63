/*
 * Tests how customers log in, confirm codes and links, register, change their profile and delete
 * their account. `request` plays the app, while `client` reads the messages that the sandbox has
 * sent to customers and switches its events. The tests compare the code in the answer as well as
 * the status, because an answer with status 200 can still carry a refusal or a warning. Cases
 * expect the sample customers in their original state, even after a case that has changed them.
 */
import { setUpSandbox } from '../setUpSandbox';

const { request, client } = setUpSandbox();

const deviceInfo = { os: 'android', model: 'Test || Test || 1', phone: 'device' };
/**
 * The query ends with an empty `shop=`. The table below puts its text before that, as in
 * "postcode=38201&shop=".
 */
const login = (username: string, password: string, query = 'shop=') =>
  request('POST', `customer/login?${query}`, {
    body: { customerLoginRequest: { username, phone_country: 'ES', phone: '', password, deviceInfo } },
  });
/**
 * Without a code and an id, this requests a new code and the answer contains its `code_id`. With
 * both, it tries to log in.
 */
const withCode = (channel: 'email' | 'sms', username: string, code?: string, code_id?: string) =>
  request('POST', `customer/login/${channel}`, {
    body: { customerLoginCodeRequest: { code, code_id, username, phone_country: 'ES', phone: '', deviceInfo } },
  });

// The other postcode still gives a token: "-4" accompanies a successful login. "Velmarket" shows
// that passwords are case-sensitive. A wrong password and an unknown customer share the code "-1".
test.each<[string, string, string, string, object]>([
  ['the right password', 'ana@example.com', 'velmarket', '', { status: 200, code: '0', token: 'sandbox-ana' }],
  [
    'another postcode',
    'ana@example.com',
    'velmarket',
    'postcode=38201&',
    { status: 200, code: '-4', token: 'sandbox-ana' },
  ],
  ['a wrong password', 'ana@example.com', 'Velmarket', '', { status: 400, code: '-1' }],
  ['an unknown customer', 'nobody@example.com', 'velmarket', '', { status: 400, code: '-1' }],
  ['two-step verification', 'yeray@velmarket.example', 'Guanche4', '', { status: 400, code: '-2' }],
  ['a new device', 'idaira@velmarket.example', 'Guanche5', '', { status: 400, code: '-9' }],
  ['an unconfirmed e-mail', 'doramas@velmarket.example', 'Guanche6', '', { status: 400, code: '-3' }],
])('returns the right code for a login with %s', async (_, username, password, postcode, answer) => {
  expect(await login(username, password, `${postcode}shop=`)).toMatchObject(answer);
});

test('a code works once and only for its purpose, and not after five wrong attempts', async () => {
  const yeray = 'yeray@velmarket.example';
  // The right password isn't enough for Yeray. The answer has the id of a code, and the code
  // itself goes to his phone.
  const { code_id: id } = await login(yeray, 'Guanche4');
  const code = await client.getLatestCode('600100404');
  // Ana can't use the code sent to Yeray. This and the wrong guess after it leave the code valid,
  // so the third attempt succeeds, and the fourth fails because the code is used up.
  expect(await withCode('sms', 'ana@example.com', code, id)).toMatchObject({ code: '-1' });
  expect(await withCode('sms', yeray, '000000', id)).toMatchObject({ code: '-1' });
  expect(await withCode('sms', yeray, code, id)).toMatchObject({ code: '0', token: 'sandbox-yeray' });
  expect(await withCode('sms', yeray, code, id)).toMatchObject({ code: '-1' });

  const { code_id: another } = await withCode('sms', yeray);
  // After five wrong guesses even the right code is refused.
  for (let guess = 0; guess < 5; guess++) await withCode('sms', yeray, '000000', another);
  expect(await withCode('sms', yeray, await client.getLatestCode('600100404'), another)).toMatchObject({ code: '-1' });
});

test("a new code replaces the old one, and the next one can't be requested immediately", async () => {
  const { code_id: id } = await login('idaira@velmarket.example', 'Guanche5');
  // Resending keeps the id and changes the code. The same `id` therefore fails with the old code
  // and works with the new one.
  const resend = () => request('POST', `customer/code/resend/${id}`);
  const old = await client.getLatestCode('idaira@velmarket.example');
  expect(await resend()).toMatchObject({ status: 200, cool_down: 30 });
  expect(await resend()).toMatchObject({ status: 400, code: '-1' });
  expect(await withCode('email', 'idaira@velmarket.example', old, id)).toMatchObject({ code: '-1' });
  const code = await client.getLatestCode('idaira@velmarket.example');
  expect(await withCode('email', 'idaira@velmarket.example', code, id)).toMatchObject({ token: 'sandbox-idaira' });
});

test('the link in the e-mail confirms the address and logs in, but only once', async () => {
  await request('POST', 'customer/login/resendemail', {
    versioned: false,
    body: { customerEmailRequest: { email: 'doramas@velmarket.example', phone: '' } },
  });
  const [mail] = await client.messages();
  // If the mail has no link, `hash` and `user` are undefined and the first expectation below
  // fails, instead of the destructuring.
  const [, hash, user] = /hash=(\w+)&user=(\d+)/.exec(mail?.text ?? '') ?? [];
  const open = () =>
    request('POST', 'customer/login/token', { body: { customerLoginTokenRequest: { hash, user, deviceInfo } } });
  expect(await open()).toMatchObject({ token: 'sandbox-doramas' });
  expect(await open()).toMatchObject({ code: '-1' });
  // Doramas's password, which gives "-3" before the confirmation, now works without a code.
  expect(await login('doramas@velmarket.example', 'Guanche6')).toMatchObject({ code: '0' });
});

const form = {
  code: '',
  firstname: 'Gara',
  lastname: 'Medina',
  email: 'gara@example.com',
  phone: '600200300',
  dob: '01/02/1990',
  password: 'secret1',
  confirm_password: 'secret1',
  street: '',
  city: '',
  postcode: '38201',
  region: '',
  subscribe: true,
  accept_analysis: false,
  accept_politics: true,
  default_pickup_shop: '',
  delivery_zone_id: '',
  phone_country: 'ES',
  deviceInfo,
};
/**
 * Registration takes two calls with the whole form. The first has an empty code and makes the
 * sandbox send one, and the second repeats the form with `code` and `code_id`.
 */
const register = (change: object) =>
  request('POST', 'customer/register', { body: { customerRegisterRequest: { ...form, ...change } } });

test('a new customer confirms the phone number and can log in', async () => {
  const { code, code_id } = await register({});
  expect(code).toBe('-2');
  const { token } = await register({ code_id, code: await client.getLatestCode(form.phone) });
  expect(await login(form.email, form.password)).toMatchObject({ code: '0', token });
  // `as` takes the token without its prefix: "sandbox-ana" would be "ana". The extra info shows
  // what became of the form: postcode 38201 selects the store, and `subscribe` turns into "1" for
  // the newsletter.
  const info = await request('GET', 'customer/extrainfo', { as: token.replace('sandbox-', '') });
  expect(info).toMatchObject({ buying_for_postcode: '38201', store_code: 'velmarket_tf', receive_newsletter: '1' });
});

test.each([
  ['an e-mail address that has an account', { email: 'ANA@example.com' }, '-1'],
  ['the e-mail address of an unconfirmed account', { email: 'doramas@velmarket.example' }, '-3'],
  ['a short password', { password: 'abc', confirm_password: 'abc' }, '-1'],
])('refuses a registration with %s', async (_, change, code) => {
  expect(await register(change)).toMatchObject({ status: 400, code });
});

const profile = {
  firstname: 'Ana',
  lastname: 'Suárez Marrero',
  email: 'ana@example.com',
  phone: '612345678',
  phone_country: 'ES',
};

// A new name is saved at once, a new e-mail address needs the current password, and a new phone
// number isn't saved without a code. The code "401" comes with a change that was saved.
test.each([
  ['a new name', { firstname: 'Anita' }, { status: 200, code: '0' }],
  ['a new e-mail without the password', { email: 'new@example.com' }, { status: 400, code: '-1' }],
  ['a new e-mail', { email: 'new@example.com', current_password: 'velmarket' }, { status: 200, code: '401' }],
  ['a new phone', { phone: '600999888' }, { status: 400, code: '-2' }],
])('returns the right code for a change to %s', async (_, change, answer) => {
  const customerInfo = { ...profile, code: '', code_id: '', ...change };
  expect(await request('PUT', 'customer/info', { as: 'ana', body: { customerInfo } })).toMatchObject(answer);
  // The profile never returns the password, so it is removed from the expected fields. The empty
  // default gives every case that key.
  const { current_password: _password, ...expected } = { current_password: '', ...profile, ...change };
  // After a refusal the profile must be unchanged.
  expect(await request('GET', 'customer/info', { as: 'ana' })).toMatchObject(
    answer.status === 200 ? expected : profile,
  );
});

const remove = () => request('DELETE', 'customer', { as: 'ana' });

test('an account can be deleted, but not during a delivery', async () => {
  await client.setEvents({ delivery: true });
  expect(await remove()).toMatchObject({ status: 200, code: '-1' });
  await client.setEvents({ delivery: false });
  expect(await remove()).toMatchObject({ status: 200, code: '0' });
  // The deletion also ends the session: Ana's token gives 401, and her login fails like that of an
  // unknown customer.
  expect(await remove()).toMatchObject({ status: 401 });
  expect(await login('ana@example.com', 'velmarket')).toMatchObject({ status: 400, code: '-1' });
});
