/*
 * Checks that the home appears in spite of a failing network, a slow backend, a browser that is
 * never idle or a missing image. The first test starts the app twice on the same phone and relies
 * on what the first start left in localStorage. The others look at the length of the page and at
 * what logging in adds to it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { phoneSizes, setUpApp } from './app';
import { logIn, scrollTo, usedPhoneOptions } from './customer';
import { en, es } from './texts';

const app = setUpApp();

const HOME = 'app/V1/home';

test('a customer retries after a network error, and sees the saved home at once at the next start', async () => {
  // Ten drops leave room for repeated attempts by the app. They are cleared before the button is
  // pressed, so the retry meets a working backend.
  await app.sandbox.prepareResponse({ match: { path: HOME }, times: 10, drop: true });
  const context = await app.newPhone(usedPhoneOptions(app.address));
  const page = await context.newPage();
  await page.goto(app.address);
  await page.getByText(en('error.networkError')).waitFor();
  await app.sandbox.clearPreparedResponses();
  await page.getByRole('button', { name: en('button.retry') }).click();
  await page.getByRole('heading', { name: 'Offers of the week' }).waitFor();
  // The saved state must include the recommended part before the page closes, because the next
  // start has nothing else to show.
  await page.waitForFunction(() => localStorage.getItem('root/HomeReducer')?.includes('recommended'));
  await page.close();

  // The home is now held back for a minute, longer than the steps below need, so that what they
  // find must come from the saved copy.
  await app.sandbox.prepareResponse({ match: { path: HOME }, times: 10, delay: 60_000 });
  const nextDay = await context.newPage();
  await nextDay.goto(app.address);
  await nextDay.getByRole('button', { name: 'Fruit', exact: true }).click();
  await nextDay.getByText('Gran Canaria avocado').waitFor();
  const requests = await app.sandbox.requests();
  // A status of null means that the request was sent but not answered yet. Had there been no
  // request, the value would be undefined and the strict comparison would fail.
  assert.equal(requests.findLast(({ path }) => path.endsWith(HOME))?.status, null);
});

test('the whole home can be reached, even if the browser is never idle', async () => {
  const context = await app.newPhone(usedPhoneOptions(app.address));
  // The replacement never calls its callback. It has to be an init script, to be in place before
  // the app's own scripts run.
  await context.addInitScript('window.requestIdleCallback = () => 0');
  const page = await context.newPage();
  await page.goto(app.address);
  await page.getByRole('heading', { name: 'Offers of the week' }).waitFor();
  await scrollTo(page, page.getByRole('button', { name: /friend/i }));
});

test('a customer opens the notice on the home, and has a QR code though its image is missing', async () => {
  // The image named by qr_id is answered with 404 below, which leaves offline_qr_id as the source
  // of a code.
  const extraInfo = { accept_politics: true, qr_id: 'ana.png', offline_qr_id: '2900001001000' };
  await app.sandbox.prepareResponse({ match: { path: 'customer/extrainfo' }, times: 10, body: extraInfo });
  await app.sandbox.prepareResponse({ match: { path: 'users/ana.png' }, times: 10, status: 404 });
  const page = await app.open({ ...usedPhoneOptions(app.address), locale: 'es-ES', viewport: phoneSizes.large });
  const offers = page.getByRole('heading', { name: 'Ofertas de la semana' });
  await offers.waitFor();
  // Rounded, so that fractions of a pixel don't count as a movement.
  const place = async () => Math.round((await offers.boundingBox())?.y ?? 0);
  const before = await place();
  await logIn(page, app.sandbox);
  const notice = page.getByRole('button', { name: 'Esta semana, yogures 3x2' });
  await notice.waitFor();
  assert.equal(await place(), before, 'The notice must not move the page');
  // The notice must survive a new start as long as it hasn't been opened. Once opened, it is gone
  // when the customer returns to the home.
  await page.reload();

  await notice.click();
  await page.getByRole('heading', { name: es('title.onlineShopping') }).waitFor();
  await page.getByRole('tab', { name: es('title.home') }).click();
  await notice.waitFor({ state: 'detached' });
  const card = page.getByRole('button', { name: es('home.myCardVelmarket') });
  await scrollTo(page, card);
  // An svg inside the card shows that the code was drawn in place of the missing image.
  await card.locator('svg').waitFor();

  const requests = await app.sandbox.requests();
  const executed = requests.find(({ path }) => path.endsWith('/execute'));
  assert.deepEqual(executed?.body, { modalAlertExecutionRequest: { block: false } });
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
