/*
 * Takes screenshots of the app and decodes them with a barcode reader, so a code that is drawn too
 * small or covered fails here. One login serves three states of the card image, on several screen
 * sizes: delayed, dropped and delivered. In the first two the screen must show the offline id as a
 * code, and in the last one the text that comes with the image.
 */
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import type { Page } from 'playwright-core';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { phoneSizes, waitUntil, setUpApp } from './app';
import { logIn, scrollTo, usedPhoneOptions } from './customer';
import { en } from './texts';

const app = setUpApp();

/**
 * The bytes are copied below because a Buffer can be a view into a larger ArrayBuffer, while the
 * copy's own buffer holds exactly this module.
 */
const wasm = readFileSync(require.resolve('zxing-wasm/reader/zxing_reader.wasm'));
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } });

/** Waits until a barcode reader finds a QR code with the text `id` on the screen. */
const waitForCode = (page: Page, id: string) =>
  waitUntil(async () => {
    const codes = await readBarcodes(new Uint8Array(await page.screenshot()), { formats: ['QRCode'] });
    // No code yet, or two codes at once, counts as not ready.
    return codes.length === 1 && codes[0]?.text === id;
  });

async function checkFullScreenCode(page: Page, id: string) {
  await page.getByRole('button', { name: en('home.myCardVelmarket') }).click();
  await waitForCode(page, id);
  await page.getByRole('button', { name: en('button.close') }).click();
  // Without this wait, the next check could still read the code of the closing dialog.
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

const customer = { accept_politics: true, qr_id: 'ana.png', offline_qr_id: '2900001001000' };

for (const [name, viewport] of Object.entries({ ...phoneSizes, tiny: { width: 320, height: 568 } })) {
  test(`a till can read the QR code on a ${name} phone, also while its image is slow or missing`, async () => {
    const { sandbox } = app;
    const image = { match: { path: `users/${customer.qr_id}` }, times: 100 };
    await sandbox.prepareResponse({ match: { path: 'customer/extrainfo' }, times: 100, body: customer });
    await sandbox.prepareResponse({ ...image, delay: 60_000 });
    // The viewport comes last, so that it wins over one in the options.
    const page = await app.open({ ...usedPhoneOptions(app.address), viewport });
    await logIn(page, sandbox);
    await page.reload();
    await scrollTo(page, page.getByRole('button', { name: en('home.myCardVelmarket') }));
    await waitForCode(page, customer.offline_qr_id);
    await checkFullScreenCode(page, customer.offline_qr_id);

    await sandbox.clearPreparedResponses();
    await sandbox.prepareResponse({ ...image, drop: true });
    await checkFullScreenCode(page, customer.offline_qr_id);

    await sandbox.clearPreparedResponses();
    await checkFullScreenCode(page, 'velmarket:users:ana');
  });
}
