/*
 * Rates purchases and deliveries through push messages, and then looks the ratings up again as the
 * customer would. The sandbox drops or loses responses along the way, and typed answers must
 * survive that as well as visits to other screens. Each test ends by checking that the sandbox
 * rejected no request, which would otherwise pass unnoticed behind a working screen.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

/** Label of a star rating, such as "4 of 5". */
const starsLabel = (currentIndex: number) => en('paginator.byIndex', { currentIndex, arrayLength: 5 });

/**
 * Takes the last match, because several buttons in the page can have the same name.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

/**
 * The type is passed for a delivery, and left out for a purchase in a shop.
 */
const tapPushMessage = (internal_link: string, entity_id: string, purchase_type?: string) =>
  app.sandbox.sendPushMessage({
    data: { action_type: '3', internal_link, entity_id, purchase_type },
    userInteraction: true,
  });

async function openApp(): Promise<Page> {
  const page = await app.open(usedPhoneOptions(app.address));
  // The start screen must be there before the login begins.
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  return page;
}

async function closeNetworkError(page: Page) {
  const dialog = page.getByRole('alertdialog').filter({ hasText: en('error.networkError') });
  await dialog.getByRole('button').click();
  await dialog.waitFor({ state: 'detached' });
}

test('a customer rates a purchase in spite of network errors, and sees the rating later', async () => {
  const page = await openApp();
  // Ends with the id of the purchase in the push message, so the prepared failures below hit this
  // rating.
  const path = 'customer/digitalticketrating/41000';
  await tapPushMessage('digitalTicketGroup', '41000');
  await button(page, en('button.ratePurchase')).click();

  await button(page, 'Yaiza').click();
  await page.getByRole('heading', { name: 'Yaiza' }).waitFor();
  await page.goBack();
  // A locator is looked up anew at each use, so after the next question opens, the same constant
  // stands for that question's comment field.
  const comment = page.getByRole('textbox', { name: en('placeholder.addCommentsOptional') });
  await comment.fill('The best tuna');
  await button(page, en('button.next')).click();
  await page.getByText(en('placeholder.formError')).waitFor();
  // The app has moved the focus to the missing rating.
  await page.keyboard.press('Tab');
  // The keys reach the stars only if the focus is really there. They must end on 2 of 5, which the
  // click below changes to 4.
  await page.keyboard.press('Space');
  await page.getByRole('radio', { name: starsLabel(2), checked: true }).waitFor();
  await page.getByRole('radio', { name: starsLabel(4) }).click();
  // The second click must not skip a question.
  await button(page, en('button.next')).dblclick();
  // The double click leads from the first question to the second, and this click to the one after
  // it. If both clicks had counted, the test would be one question too far here.
  await button(page, en('button.next')).click();
  await comment.fill('More fruit');

  // Prepared for many requests, so that repeated attempts of the app fail too.
  await app.sandbox.prepareResponse({ match: { path }, drop: true, times: 100 });
  await button(page, en('button.send')).click();
  await closeNetworkError(page);
  await app.sandbox.clearPreparedResponses();
  assert.equal(await comment.inputValue(), 'More fruit');
  // The backend saves the rating, but the app gets no response.
  await app.sandbox.prepareResponse({ match: { path }, lost: true });
  // The first request reaches the backend and the ones after it are dropped, so the app can't
  // succeed by simply sending the rating again. These drops stay in place until the end of the
  // test.
  await app.sandbox.prepareResponse({ match: { path }, drop: true, times: 100 });
  await button(page, en('button.send')).click();
  await button(page, en('button.finish')).click();

  await button(page, en('button.purchaseRated')).click();
  await page.getByText('More fruit').waitFor();
  await page.getByText('The best tuna').waitFor();
  await page.getByRole('img', { name: starsLabel(4) }).waitFor();
  // A question that got no answer must not show up in the finished rating.
  assert.equal(await page.getByText('And at the bakery?').count(), 0);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});

test('a push message asks for the rating of a delivery while another purchase is open', async () => {
  const page = await openApp();
  // Moves the orders on one step at a time before the reminder for the delivery arrives.
  for (let step = 0; step < 3; step += 1) await app.sandbox.advanceOrders();
  await tapPushMessage('digitalTicketGroup', '40998');
  await button(page, en('button.ratePurchase')).waitFor();
  await app.sandbox.prepareResponse({ match: { path: 'customer/orders/100007002' }, drop: true, times: 100 });
  await tapPushMessage('ratingHomeService', '100007002', '2');
  await button(page, en('button.retry')).waitFor();
  // The failures have to go before the button is pressed, or the retry would fail as well.
  await app.sandbox.clearPreparedResponses();
  await button(page, en('button.retry')).click();

  await button(page, en('button.send')).click();
  // One error for each of two missing answers. The count is taken at once, without waiting.
  assert.equal(await page.getByText(en('placeholder.formError')).count(), 2);
  // The name of the group is needed because star labels such as "5 of 5" repeat from one question
  // to the next.
  const inTime = page.getByRole('radiogroup', { name: 'Did your order come on time?' });
  await inTime.getByRole('radio', { name: starsLabel(5) }).click();
  await page.getByRole('textbox').first().fill('All fresh');
  // Neither another purchase nor a second reminder clears the answers.
  await tapPushMessage('digitalTicketGroup', '41000');
  await button(page, en('button.seePaperTicket')).waitFor();
  await tapPushMessage('ratingHomeService', '100007002', '2');
  await button(page, en('button.send')).click();
  await page.getByRole('img', { name: starsLabel(5) }).waitFor();
  await page.getByText('All fresh').waitFor();
  // Going back from the rating must lead to the purchase that was opened in between, which shows
  // its paper ticket button.
  await page.goBack();
  await button(page, en('button.seePaperTicket')).waitFor();
  await page.goBack();
  await page.getByRole('tab', { name: en('homeDelivery.title') }).click();
  await button(page, en('button.purchaseRated')).click();
  await page.getByText('All fresh').waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
