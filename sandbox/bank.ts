/*
 * Plays the bank that takes the money for an order. `askBank` stores the payment and returns the
 * address of its page. The customer answers there, and the answer either places the order or drops
 * the payment before the browser moves on to a result page. The routes don't contain `/bank`
 * themselves, so they must be mounted under that path for the addresses to work.
 */
import { Hono } from 'hono';
import { speak } from './configuration/texts';
import { place } from './placedOrders';
import type { Shopper } from './purchase';
import { kept } from './state';

type Payment = { shopper: Shopper; total: string };

/** Orders that wait for their money, by their number. */
const payments = kept(() => new Map<number, Payment>());

/** The address on which the bank takes the money for an order. */
export function askBank(number: number, payment: Payment, origin: string): string {
  // A second call with the same order number replaces the waiting payment.
  payments.now.set(number, payment);
  return `${origin}/bank/pay/${number}`;
}

/** A page of the bank. Within the app's browser version it tells where it is: no frame may look into another's. */
export const bankPage = (language: 'es' | 'en', content: string) => `<!doctype html>
<html lang="${language}">
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<title>Banco del Teide</title>
<style>
  body { margin: 0; padding: 24px; font: 17px/1.5 system-ui, sans-serif; color: #1d2b3a; background: #f3f6f9 }
  main { max-width: 26rem; margin: 0 auto; padding: 24px; border-radius: 12px; background: #fff; box-shadow: 0 1px 4px #0002 }
  h1 { margin: 0 0 16px; font-size: 1.1rem; color: #0b4f8a }
  strong { display: block; font-size: 2rem }
  button { display: block; width: 100%; min-height: 48px; margin-top: 16px; border: 2px solid #0b4f8a; border-radius: 8px; background: #0b4f8a; color: #fff; font: inherit; cursor: pointer }
  button.quiet { background: #fff; color: #0b4f8a }
</style>
<script>parent.postMessage({ visited: location.href }, '*')</script>
<main><h1>Banco del Teide</h1>${content}</main>
</html>`;

export const bank = new Hono()
  .get('/pay/:number', (context) => {
    // Opening the page leaves the payment in place, so it can be reloaded. A number without a
    // waiting payment gets the 404, and so does a text that converts to NaN.
    const payment = payments.now.get(Number(context.req.param('number')));
    if (!payment) return context.html(bankPage('es', '<p>Este pago ya ha terminado.</p>'), 404);
    const { language } = payment.shopper;
    const say = speak(language);
    return context.html(
      bankPage(
        language,
        `<p>${say('Pago a Velmarket', 'Payment to Velmarket')}<strong>${payment.total}</strong></p>
<form method="post">
  <button name="answer" value="pay">${say('Pagar', 'Pay')}</button>
  <button class="quiet" name="answer" value="refuse">${say('Cancelar', 'Cancel')}</button>
</form>`,
      ),
    );
  })
  .post('/pay/:number', async (context) => {
    const number = Number(context.req.param('number'));
    const payment = payments.now.get(number);
    // Taken out before the wait for the body, so two answers sent at once can't both place the
    // order. The later one finds no payment and ends on the refused page.
    payments.now.delete(number);
    const isPaid = payment && (await context.req.parseBody()).answer === 'pay';
    if (isPaid) place(number, payment.shopper);
    // Status 303 makes the browser load the result with GET, so reloading that page doesn't send
    // the answer again.
    return context.redirect(`/bank/${isPaid ? 'paid' : 'refused'}?order=${number}`, 303);
  })
  .get('/paid', (context) => context.html(bankPage('es', '<p>✓</p>')))
  .get('/refused', (context) => context.html(bankPage('es', '<p>✗</p>')));
