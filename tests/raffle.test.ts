/*
 * Follows one paper code from a push message to the list of the customer's participations. The
 * first attempt to register it leads to a form for personal data, and the second one, after the
 * form is sent, registers it. On the way the test leaves the half-filled form to read the rules,
 * and loses the response to the registration.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setUpApp } from './app';
import { logIn, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

test('a customer reads the rules, gives their personal data, and enters a paper code into the raffle', async () => {
  const page = await app.open(usedPhoneOptions(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  const press = (name: string) => page.getByRole('button', { name }).click();
  // The text picks the dialog, so an unexpected message makes the test fail instead of being
  // closed unnoticed. Waiting until it is gone keeps it from covering the next button.
  const closeDialog = async (text: string) => {
    const dialog = page.getByRole('alertdialog').filter({ hasText: text });
    await dialog.getByRole('button').click();
    await dialog.waitFor({ state: 'detached' });
  };
  const register = en('registerCodeForRaffle.buttonOptions.registerCode');

  await app.sandbox.sendPushMessage({
    userInteraction: true,
    data: { action_type: '3', internal_link: 'anniversaryContainer' },
  });
  await press(en('anniversaryScratchesScreen.additionalOptions.registerCode'));
  await page.getByLabel(en('registerCodeForRaffle.input.label'), { exact: true }).fill('PAPEL0001');
  await press(register);

  // The letter belongs to the number: 12345678 divided by 23 leaves 14, which gives Z.
  await page.getByLabel(en('rgpdForm.inputs.dni.label')).fill('12345678Z');
  await page.getByLabel(en('rgpdForm.inputs.phone.label')).fill('612345678');
  // While no island is chosen, the button's name is its label followed by the placeholder.
  await press(`${en('rgpdForm.inputs.island.label')}, ${en('rgpdForm.inputs.island.placeholder')}`);
  await page.getByRole('radio', { name: 'Tenerife' }).click();
  await page.getByRole('link', { name: 'raffle rules' }).first().click();
  await page.frameLocator('iframe').getByText('Who can take part').waitFor();
  await page.goBack();
  await page.getByRole('checkbox').click();
  // The number was typed before the visit to the rules, so the form must have kept it.
  assert.equal(await page.getByLabel(en('rgpdForm.inputs.dni.label')).inputValue(), '12345678Z');
  await press(en('rgpdForm.buttons.sendForm'));
  await closeDialog('Thank you, you can take part now.');

  // The backend registers the code, but the app gets no response.
  await app.sandbox.prepareResponse({ match: { path: 'anniversary2020/registerParticipation' }, lost: true });
  // The code is not typed again: the field must still hold it after the form. In spite of the lost
  // response, the customer must see the message of success.
  await press(register);
  await closeDialog(en('registerCodeForRaffle.alerts.register.onSuccess.title'));
  await page.getByText(en('registerCodeForRaffle.successReegisterText', { code: 'PAPEL0001' })).waitFor();
  await press(en('registerCodeForRaffle.buttonOptions.backToParticipations'));
  await press(en('anniversaryScratchesScreen.additionalOptions.seeMyScratches'));
  await page.getByText('PAPEL0001').waitFor();
  assert.deepEqual(await app.sandbox.rejectedRequests(), []);
});
