import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { phones, useApp } from './app';
import { logIn, rollTo, usedPhone } from './customer';

const app = useApp();

const wasm = readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } });

/** What a till reads from the screen of a customer who holds up their phone a second after the tap. */
async function readAtTill(page: Page): Promise<string[]> {
  await page.getByRole('button', { name: 'My Velmarket ID' }).click();
  await page.waitForTimeout(1000);
  const codes = await readBarcodes(new Uint8Array(await page.screenshot()), { formats: ['QRCode'] });
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  return codes.map(({ text }) => text);
}

const customer = { accept_politics: true, qr_id: 'ana.png', offline_qr_id: '2900001001000' };

for (const [name, viewport] of Object.entries({ ...phones, tiny: { width: 320, height: 568 } })) {
  test(`a till reads who buys from a ${name} phone, whether the code's picture is missing, is slow or comes`, async () => {
    const { sandbox } = app;
    const picture = { match: { path: `users/${customer.qr_id}` }, times: 100 };
    await sandbox.next({ match: { path: 'customer/extrainfo' }, times: 100, body: customer });
    await sandbox.next({ ...picture, drop: true });
    const page = await app.open({ ...usedPhone(app.address), viewport });
    await logIn(page, sandbox);
    await page.reload();
    await rollTo(page, page.getByRole('button', { name: 'My Velmarket ID' }));
    assert.deepEqual(await readAtTill(page), [customer.offline_qr_id]);

    await sandbox.forgetNext();
    await sandbox.next({ ...picture, delay: 20_000 });
    assert.deepEqual(await readAtTill(page), [customer.offline_qr_id]);

    await sandbox.forgetNext();
    assert.deepEqual(await readAtTill(page), ['velmarket:users:ana']);
  });
}
