/*
 * Simulates a bank inside the sandbox: a page to pay for an order, a page to save a card, and a
 * gateway that exchanges a card number for a token. The checkout first registers a payment or a
 * card owner here and gets a URL; the routes then look that entry up, act on the submitted form
 * and redirect to a result page. Each page posts its own URL to the window that contains it, which
 * tells the app the outcome. Waiting payments, card owners and gateway cards live in separate
 * resettable maps.
 */
import { Hono } from 'hono';
import { findNewCardError, saveCard } from './cards';
import { type Language, translator } from '../configuration/texts';
import { ContractError, parseJsonBody, record, text } from '../contract';
import { placeOrder } from './placedOrders';
import type { Shopper } from '../checkoutChoices';
import { createResettableState } from '../state';

/**
 * The total is text, shown on the payment page as it is.
 */
type Payment = { shopper: Shopper; total: string };

/** Orders that wait for payment, by order number. */
const payments = createResettableState(() => new Map<number, Payment>());

/** Returns the URL of the bank's page that takes the payment for an order. */
export function startPayment(number: number, payment: Payment, origin: string): string {
  // A new payment for the same order number replaces the one that was waiting.
  payments.now.set(number, payment);
  return `${origin}/bank/pay/${number}`;
}

type CardOwner = Pick<Shopper, 'customer' | 'language'>;

/** Customers who may save a card, by page id. Each page can be submitted once. */
const cardOwners = createResettableState(() => new Map<string, CardOwner>());

/** URL of the page on which a customer saves a card, and the URLs to which it redirects. */
export function createCardPageUrls(cardOwner: CardOwner, origin: string) {
  // The random id is the only link between the page and its customer, so every call gives a new
  // page. The result URLs are the same for everyone and match the redirects of the save route.
  const page = crypto.randomUUID();
  cardOwners.now.set(page, cardOwner);
  return {
    init_url: `${origin}/bank/save/${page}`,
    success_url: `${origin}/bank/saved`,
    failure_url: `${origin}/bank/unsaved`,
  };
}

/** Card numbers sent to the simulated payment gateway, by the token that it returned. */
const gatewayCards = createResettableState(() => new Map<string, string>());

/** Finds the card for a token of the payment gateway. */
export function findGatewayCard({ token }: { token: string }): { number: string } {
  // The token stays in the map after this lookup.
  const number = gatewayCards.now.get(token);
  if (!number) throw new ContractError('the gateway has no such card');
  return { number };
}

/**
 * The card registration uses only the card's number and expiry date; the other fields just have to
 * fit the schema.
 */
const cardRegistrationSchema = record({
  merchant: record({ initWithMerchantCode: text, terminal: text, password: text, jetId: text }),
  card: record({ initWithPan: text, expiryDate: text, cvv: text }),
});

/** The bank's page posts its URL to the app: a browser hides the URL of a frame from another origin. */
export const createBankPage = (language: Language, content: string) => `<!doctype html>
<html lang="${language}">
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<title>Banco del Teide</title>
<style>
  body { margin: 0; padding: 24px; font: 17px/1.5 system-ui, sans-serif; color: #1d2b3a; background: #f3f6f9 }
  main { max-width: 26rem; margin: 0 auto; padding: 24px; border-radius: 12px; background: #fff; box-shadow: 0 1px 4px #0002 }
  h1 { margin: 0 0 16px; font-size: 1.1rem; color: #0b4f8a }
  strong { display: block; font-size: 2rem }
  label { display: block; margin-top: 12px }
  input { box-sizing: border-box; width: 100%; min-height: 48px; padding: 0 12px; border: 1px solid #8a99a8; border-radius: 8px; font: inherit }
  button { display: block; width: 100%; min-height: 48px; margin-top: 16px; border: 2px solid #0b4f8a; border-radius: 8px; background: #0b4f8a; color: #fff; font: inherit; cursor: pointer }
  button.quiet { background: #fff; color: #0b4f8a }
</style>
<script>parent.postMessage({ visited: location.href }, '*')</script>
<main><h1>Banco del Teide</h1>${content}</main>
</html>`;

/**
 * Spanish, because without an entry there is no shopper whose language could be used.
 */
const expiredPage = createBankPage('es', '<p>Esta página ya ha terminado.</p>');
/**
 * A mark is enough, as the result is in the URL that the page posts.
 */
const successPage = createBankPage('es', '<p>✓</p>');
const failurePage = createBankPage('es', '<p>✗</p>');

/**
 * The redirects and the URLs above start with /bank, so these routes have to be mounted there.
 */
export const bankRoutes = new Hono()
  .get('/pay/:number', (context) => {
    // Opening the page only reads the payment, so it can be reloaded until an answer is sent. An
    // order number that isn't numeric becomes NaN, finds nothing and gets the 404 page.
    const payment = payments.now.get(Number(context.req.param('number')));
    if (!payment) return context.html(expiredPage, 404);
    const { language } = payment.shopper;
    const translate = translator(language);
    return context.html(
      createBankPage(
        language,
        `<p>${translate('Pago a Velmarket', 'Payment to Velmarket')}<strong>${payment.total}</strong></p>
<form method="post">
  <button name="answer" value="pay">${translate('Pagar', 'Pay')}</button>
  <button class="quiet" name="answer" value="refuse">${translate('Cancelar', 'Cancel')}</button>
</form>`,
      ),
    );
  })
  .post('/pay/:number', async (context) => {
    const number = Number(context.req.param('number'));
    const payment = payments.now.get(number);
    // Removed before the form is awaited, so that a second submission finds no payment and can't
    // place the order twice. A refusal removes it too: another attempt needs a new startPayment.
    payments.now.delete(number);
    const isPaid = payment && (await context.req.parseBody()).answer === 'pay';
    if (isPaid) placeOrder(number, payment.shopper);
    // Status 303 makes the browser load the result page with GET. The order number in the query
    // reaches the app through the posted URL. A payment that is no longer waiting counts as
    // refused.
    return context.redirect(`/bank/${isPaid ? 'paid' : 'refused'}?order=${number}`, 303);
  })
  .get('/paid', (context) => context.html(successPage))
  .get('/refused', (context) => context.html(failurePage))
  .get('/save/:page', (context) => {
    const cardOwner = cardOwners.now.get(context.req.param('page'));
    if (!cardOwner) return context.html(expiredPage, 404);
    const translate = translator(cardOwner.language);
    return context.html(
      createBankPage(
        cardOwner.language,
        `<p>${translate('Guarda tu tarjeta para Velmarket', 'Save your card for Velmarket')}</p>
<form method="post">
  <label>${translate('Número', 'Number')}<input name="number" inputmode="numeric" autocomplete="cc-number" /></label>
  <label>${translate('Caducidad (MM/AA)', 'Expiry (MM/YY)')}<input name="expiry" inputmode="numeric" autocomplete="cc-exp" /></label>
  <button name="answer" value="save">${translate('Guardar', 'Save')}</button>
  <button class="quiet" name="answer" value="refuse">${translate('Cancelar', 'Cancel')}</button>
</form>`,
      ),
    );
  })
  .post('/save/:page', async (context) => {
    const page = context.req.param('page');
    const cardOwner = cardOwners.now.get(page);
    // The page is used up even if the card turns out to be invalid or the customer cancels; the
    // next attempt needs a new page from createCardPageUrls.
    cardOwners.now.delete(page);
    const sent = await context.req.parseBody();
    // Customers may type spaces or dashes between the digits. A missing field turns into the text
    // "undefined", of which no digits remain, so the card check fails.
    const number = String(sent.number).replaceAll(/\D/g, '');
    const [month = '', year = ''] = String(sent.expiry).split('/');
    // Only the presence of an error matters here, so the language of its message makes no
    // difference.
    const isValid = sent.answer === 'save' && !findNewCardError(number, month, year, translator('es'));
    if (cardOwner && isValid) saveCard(cardOwner.customer, number);
    return context.redirect(cardOwner && isValid ? '/bank/saved' : '/bank/unsaved', 303);
  })
  .get('/saved', (context) => context.html(successPage))
  .get('/unsaved', (context) => context.html(failurePage))
  .post('/cards', async (context) => {
    // Here the expiry date has no slash: "0827" is cut into month 08 and year 27. An invalid card
    // is reported in the body of a normal response, with an error key in place of a token.
    const { card } = cardRegistrationSchema(await parseJsonBody(context.req), 'body');
    const { initWithPan: number, expiryDate } = card;
    const problem = findNewCardError(number, expiryDate.slice(0, 2), expiryDate.slice(2), translator('es'));
    if (problem) return context.json({ errorCodeKey: 1, errorDescription: problem });
    const token = crypto.randomUUID();
    // The card belongs to no customer yet; findGatewayCard later exchanges the token for the
    // number.
    gatewayCards.now.set(token, number);
    return context.json({ idUser: String(gatewayCards.now.size), tokenUser: token });
  });
