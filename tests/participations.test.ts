/*
 * Follows one guest through the anniversary scenes: a public link, the login that "see my
 * scratches" asks for, the list of participations and the entry into a raffle. It is one long path
 * in which the login, the chosen filter and the personal data carry over to later steps. The
 * sandbox answers the requests, and the test ends by checking that it rejected none.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { setUpApp } from './app';
import { getPendingCardsText, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

/**
 * Matches the whole name, so a button whose name merely contains the text doesn't count.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

test('a guest logs in from the anniversary, and enters a winning card into the raffle', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab', { name: en('title.more') }).click();
  await press(page, 'Anniversary');
  await page.getByRole('link', { name: en('anniversaryScratchesScreen.links.directPrizes') }).click();
  await page.getByRole('heading', { name: en('anniversaryScratchesScreen.links.directPrizes') }).waitFor();
  await press(page, en('title.back'));

  // Without a login this button leads to the email step. After the login the app must go on to the
  // scratches by itself.
  await press(page, en('anniversaryScratchesScreen.additionalOptions.seeMyScratches'));
  await page.getByRole('textbox', { name: en('placeholder.email') }).fill('carmen@velmarket.example');
  await press(page, en('button.continue'));
  await page.getByRole('textbox', { name: en('placeholder.password') }).fill('Guanche1');
  await press(page, en('title.login'));
  await page
    .getByText(en('pendingScratchesCarousel.afterParticipation.banner.wonPrize.subtitle', { prizeName: 'breakfast' }))
    .waitFor();
  await press(page, en('title.back'));
  await page.getByText(getPendingCardsText(3)).waitFor();

  // The same button again, now logged in: it must lead straight to the prize.
  await press(page, en('anniversaryScratchesScreen.additionalOptions.seeMyScratches'));
  await page
    .getByText(en('pendingScratchesCarousel.afterParticipation.banner.wonPrize.subtitle', { prizeName: 'breakfast' }))
    .waitFor();
  // The name of the selector is its label, a comma and the current choice. It therefore changes
  // with the filter, which the check after the raffle uses.
  await press(page, `${en('scratchesList.selectLabel')}, ${en('scratchesList.filters.allParticipations')}`);
  await page.getByRole('radio', { name: en('scratchesList.filters.unredeemedPrize') }).click();
  await press(page, 'Enter the raffle, C1001004');
  await press(page, en('registerCodeForRaffle.buttonOptions.confirmRegister'));
  // The letter of a Spanish DNI is a check on its number: 12345678 modulo 23 is 14, which gives Z.
  await page.getByLabel(en('rgpdForm.inputs.dni.label')).fill('12345678Z');
  await page.getByLabel(en('rgpdForm.inputs.phone.label')).fill('612345678');
  await press(page, `${en('rgpdForm.inputs.island.label')}, ${en('rgpdForm.inputs.island.placeholder')}`);
  await page.getByRole('radio', { name: 'Tenerife' }).click();
  await page.getByRole('checkbox').click();
  await press(page, en('rgpdForm.buttons.sendForm'));
  await page.getByRole('alertdialog').getByRole('button').click();
  // The first press led to the form for personal data. With the data sent, the entry has to be
  // confirmed again.
  await press(page, en('registerCodeForRaffle.buttonOptions.confirmRegister'));
  await page
    .getByRole('alertdialog', { name: en('registerCodeForRaffle.alerts.register.onSuccess.title') })
    .getByRole('button')
    .click();
  await press(page, en('registerCodeForRaffle.buttonOptions.backToParticipations'));
  // The filter chosen before the raffle must still be set on the return.
  await page
    .getByRole('button', { name: `${en('scratchesList.selectLabel')}, ${en('scratchesList.filters.unredeemedPrize')}` })
    .waitFor();
  const raffle = page.getByText(`${en('scratchesList.cardTexts.infoProps.monthlyRaffle')}: Raffle of week 2`);
  await raffle.waitFor();
  // The card must appear once in the list, not a second time as a result of its entry.
  assert.equal(await raffle.count(), 1);
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
