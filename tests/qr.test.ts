import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { phones, until, useApp } from './app';
import { logIn, scrollTo, usedPhone } from './customer';
import { en } from './texts';

const app = useApp();

const wasm = readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } });

/** A customer holds up their phone until the till has read who they are. */
const readByTill = (page: Page, id: string) =>
  until(async () => {
    const codes = await readBarcodes(new Uint8Array(await page.screenshot()), { formats: ['QRCode'] });
    return codes.length === 1 && codes[0]?.text === id;
  });

async function showLarge(page: Page, id: string) {
  await page.getByRole('button', { name: en('home.myCardVelmarket') }).click();
  await readByTill(page, id);
  await page.getByRole('button', { name: en('button.close') }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

const customer = { accept_politics: true, qr_id: 'ana.png', offline_qr_id: '2900001001000' };

for (const [name, viewport] of Object.entries({ ...phones, tiny: { width: 320, height: 568 } })) {
  test(`a till reads who buys from a ${name} phone, whether the code's picture is slow, is missing or comes`, async () => {
    const { sandbox } = app;
    const picture = { match: { path: `users/${customer.qr_id}` }, times: 100 };
    await sandbox.next({ match: { path: 'customer/extrainfo' }, times: 100, body: customer });
    await sandbox.next({ ...picture, delay: 60_000 });
    const page = await app.open({ ...usedPhone(app.address), viewport });
    await logIn(page, sandbox);
    await page.reload();
    await scrollTo(page, page.getByRole('button', { name: en('home.myCardVelmarket') }));
    await readByTill(page, customer.offline_qr_id);
    await showLarge(page, customer.offline_qr_id);

    await sandbox.forgetNext();
    await sandbox.next({ ...picture, drop: true });
    await showLarge(page, customer.offline_qr_id);

    await sandbox.forgetNext();
    await showLarge(page, 'velmarket:users:ana');
  });
}
