import assert from 'node:assert/strict';
import { test } from 'node:test';
import { useApp } from './app';
import { logIn, usedPhone } from './customer';

const app = useApp();

test('a paper code goes into the raffle, after the rules have been read and the personal data given', async () => {
  const page = await app.open(usedPhone(app.address));
  await page.getByRole('tab').first().waitFor();
  await logIn(page, app.sandbox);
  const press = (name: string) => page.getByRole('button', { name }).click();
  const answer = async (text: string) => {
    const dialog = page.getByRole('alertdialog').filter({ hasText: text });
    await dialog.getByRole('button').click();
    await dialog.waitFor({ state: 'detached' });
  };
  const register = 'Register participatiion in the raffle';

  await app.sandbox.push({ userInteraction: true, data: { action_type: '3', internal_link: 'anniversaryContainer' } });
  await press('Join the raffle');
  await page.getByLabel('Code', { exact: true }).fill('PAPEL0001');
  await press(register);

  await page.getByLabel('DNI/NIE/CIF').fill('12345678Z');
  await page.getByLabel('Phone').fill('612345678');
  await press('Select an island, Islands');
  await page.getByRole('radio', { name: 'Tenerife' }).click();
  await page.getByRole('link', { name: 'raffle rules' }).first().click();
  await page.frameLocator('iframe').getByText('Who can take part').waitFor();
  await page.goBack();
  await page.getByRole('checkbox').click();
  assert.equal(await page.getByLabel('DNI/NIE/CIF').inputValue(), '12345678Z');
  await press('Accept');
  await answer('Thank you, you can take part now.');

  // The code is taken, but nobody hears of it.
  await app.sandbox.next({ match: { path: 'anniversary2020/registerParticipation' }, lost: true });
  await press(register);
  await answer('Your code was registered correctly!');
  await page.getByText('Your code (PAPEL0001) has been registered successfully').waitFor();
  await press('Go back to my participations');
  await press('See my participations');
  await page.getByText('PAPEL0001').waitFor();
  assert.deepEqual(await app.sandbox.faults(), []);
});
