/*
 * Fills in the contact form as a guest and as a customer, and follows the job page to an outside
 * website. Push messages open the pages directly, so the tests don't depend on the way through the
 * menus. The guest's test keeps the typed texts in one table, with which it fills the form and
 * later checks that an error has erased nothing. Prepared failures have to be cleared before the
 * form is sent again.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { phoneSizes, setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en, es } from './texts';

const app = setUpApp();

/**
 * `internal_link` chooses the page, and `userInteraction` makes the message count as tapped.
 */
const openByPushMessage = (internal_link: string) =>
  app.sandbox.sendPushMessage({ data: { action_type: '3', internal_link, entity_id: '' }, userInteraction: true });

test('a guest opens the contact form from the menu, and sends a message again after a network error', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  // A page below may have a button with the same name, so the last one in the document is pressed.
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  const typed = {
    [en('placeholder.name')]: 'Ana',
    [en('placeholder.surname')]: 'Suárez',
    [en('placeholder.email')]: 'ana@example.com',
    [en('placeholder.phone')]: '612345678',
    [en('placeholder.message')]: 'The milk was missing.\nWhen does it come?',
  };
  await openByPushMessage('options');
  await press(en('drawer.contact'));
  // The form is still empty here, so it has to complain instead of being sent.
  await press(en('button.send'));
  await page.getByText(en('placeholder.formError')).waitFor();

  for (const [name, text] of Object.entries(typed)) await page.getByLabel(name, { exact: true }).fill(text);
  await page.getByLabel(en('contact.labelStep2')).selectOption('Online purchase');
  await page.getByLabel(en('contact.labelStep21')).selectOption('A product is missing');
  await page.getByRole('checkbox').click();
  await app.sandbox.prepareResponse({ match: { path: 'customer/contact' }, drop: true, times: 100 });
  await press(en('button.send'));
  await page.getByRole('alertdialog').getByRole('button').click();
  // The texts have to outlast both the failed request and its dialog, including the line break in
  // the message.
  for (const [name, text] of Object.entries(typed)) {
    assert.equal(await page.getByLabel(name, { exact: true }).inputValue(), text);
  }
  await app.sandbox.clearPreparedResponses();
  await press(en('button.send'));
  await page.getByText(en('contact.titleSuccess')).waitFor();
  await press(en('button.continueShopping'));
  await page.getByText(en('contact.titleSuccess')).waitFor({ state: 'detached' });
  // `count` doesn't wait, so this is checked only after the success page has gone: the form must
  // not reappear behind it.
  assert.equal(await page.getByText(en('contact.labelStep1')).count(), 0);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a customer who has given their consent before sends a message, and looks for a job on an island', async () => {
  const page = await app.open({ ...usedPhoneOptions(app.address), locale: 'es-ES', viewport: phoneSizes.large });
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  await openByPushMessage('contact');
  await page.getByLabel(es('placeholder.name'), { exact: true }).fill('Ana');
  // Enter has to move the focus to the next field. The texts go to whatever has the focus, so
  // their order is that of the fields: surname, e-mail, phone.
  for (const text of ['Suárez', 'ana@example.com', '612345678']) {
    await page.keyboard.press('Enter');
    await page.keyboard.type(text);
  }
  await page.getByLabel(es('contact.labelStep2')).selectOption('La app');
  await page.getByLabel(es('placeholder.message'), { exact: true }).fill('Gracias');
  // A guest has to tick the consent, but this customer has already given it. The form is filled in
  // by now, so a missing checkbox isn't just late.
  assert.equal(await page.getByRole('checkbox').count(), 0);
  await press(es('button.send'));
  await page.getByText(es('contact.titleSuccess')).waitFor();

  await openByPushMessage('job');
  const portal = page.getByRole('button', { name: es('button.accessPortalWork') });
  await page.getByLabel(es('job.selectAnIsland')).waitFor();
  // The island's field is on the screen by now, so the button is really absent until an island is
  // chosen.
  assert.equal(await portal.count(), 0);
  await page.getByLabel(es('job.selectAnIsland')).selectOption('Lanzarote');
  // Set on the context, because the website opens in a new page, whose first request a route of
  // the current page wouldn't catch.
  await page.context().route('https://empleo.velmarket.example/**', (route) => route.fulfill({ body: 'Ofertas' }));
  // Waits for the popup from before the click, so that it can't be missed.
  const [site] = await Promise.all([page.waitForEvent('popup'), portal.click()]);
  await site.getByText('Ofertas').waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
