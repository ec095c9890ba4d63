import { getConfigOverride } from '../app';
import { anniversaryCouponCode, giveCoupon } from '../loyalty/issuedCoupons';
import { type Language, translator } from '../configuration/texts';
import { isRecord, oneOf, optional, text } from '../contract';
import { operation, refused } from '../operation';
import { islands } from '../places';
import {
  type ScratchCard,
  getScratchCards,
  saveScratchCard,
  toParticipation,
  getPrintedCodes,
  currentRaffle,
  markCodeUsed,
} from './cards';

const success = { code: '0', message: '' };

const isOver = () => {
  const campaign = getConfigOverride('anniversary2020');
  return isRecord(campaign) && campaign.is_active === false;
};

type ErrorMessage = readonly [spanish: string, english: string];

const campaignOver: ErrorMessage = ['El aniversario ha terminado.', 'The anniversary is over.'];
const malformedCode: ErrorMessage = [
  'Un código tiene de 8 a 10 letras y números, sin espacios.',
  'A code has 8 to 10 letters and digits, and no spaces.',
];
const unknownCode: ErrorMessage = [
  'Este código no existe. Compruébalo en tu ticket.',
  'There is no such code. Look at your receipt again.',
];
const usedCodeMessage: ErrorMessage = ['Este código ya se ha usado.', 'This code has been used already.'];

const createErrorBody = (problem: ErrorMessage, language: Language) => ({
  code: '-1',
  message: translator(language)(...problem),
});

/**
 * Finds a printed code for a scratch card or for the raffle. Returns the problem if the code is invalid or already
 * used.
 */
function findPrintedCode(typed: string, use: 'card' | 'raffle') {
  const code = typed.trim().toUpperCase();
  if (!/^[A-Z\d]{8,10}$/.test(code)) return { problem: malformedCode };
  const found = getPrintedCodes()[code];
  if (found?.gives !== use) return { problem: unknownCode };
  return found.isUsed ? { problem: usedCodeMessage } : { code, found };
}

export const anniversaryOperations = [
  operation(
    'GET',
    'anniversary2020/customer/participations',
    { token: 'customer', query: { scratch: optional(oneOf('true', 'false')) } },
    ({ customer, query, language, origin }) => {
      const matchesQuery = ({ isScratched }: ScratchCard) =>
        query.scratch === undefined || String(isScratched) === query.scratch;
      const participations = getScratchCards(customer)
        .filter(matchesQuery)
        .map((card) => toParticipation(card, language, origin));
      return { participations };
    },
  ),

  // A card can only be scratched once. Sending the request again returns an error.
  operation(
    'POST',
    'anniversary2020/scratch',
    { token: 'customer', body: { rasca_code: text } },
    ({ customer, body, language }) => {
      const card = getScratchCards(customer).find(({ id }) => id === body.rasca_code);
      if (!card) return createErrorBody(unknownCode, language);
      if (card.isScratched) return createErrorBody(usedCodeMessage, language);
      saveScratchCard(customer, { ...card, isScratched: true });
      if (card.prize === 'coupon') giveCoupon(customer, anniversaryCouponCode);
      return success;
    },
  ),

  // Enters the raffle with the code of a card in the app, or of a card scratched on paper.
  operation(
    'POST',
    'anniversary2020/registerParticipation',
    { token: 'customer', body: { rasca_code: text } },
    ({ customer, body, language }) => {
      if (!customer.extraInfo.accept_anniversary2020) return { code: '-9', message: '' };
      if (isOver()) return createErrorBody(campaignOver, language);
      const card = getScratchCards(customer).find(({ id }) => id === body.rasca_code);
      if (card) {
        if (card.week) return createErrorBody(usedCodeMessage, language);
        saveScratchCard(customer, { ...card, week: currentRaffle });
        return success;
      }
      const { problem, code, found } = findPrintedCode(body.rasca_code, 'raffle');
      if (problem) return createErrorBody(problem, language);
      markCodeUsed(code, found);
      saveScratchCard(customer, { id: code, isScratched: true, week: currentRaffle, time: Date.now() });
      return success;
    },
  ),

  operation(
    'POST',
    'anniversary2020/customer/rgpd',
    { token: 'customer', body: { taxvat: text, phone: text, island: oneOf(...islands.map(({ id }) => id)) } },
    ({ customer, body, language }) => {
      Object.assign(customer.extraInfo, {
        accept_anniversary2020: true,
        dni: body.taxvat,
        customer_telephone: body.phone,
        customer_island: Number(body.island),
      });
      const message = translator(language)('Gracias, ya puedes participar.', 'Thank you, you can take part now.');
      return { code: '0', message };
    },
  ),

  // Exchanges a printed code for a scratch card.
  operation(
    'POST',
    'anniversary2020/rasca',
    { token: 'customer', query: { rasca_code: text }, body: {} },
    ({ customer, query, language }) => {
      if (isOver()) return refused(createErrorBody(campaignOver, language));
      const { problem, code, found } = findPrintedCode(query.rasca_code, 'card');
      if (problem) return refused(createErrorBody(problem, language));
      markCodeUsed(code, found);
      saveScratchCard(customer, { id: code, prize: found.prize, isScratched: false, time: Date.now() });
      customer.extraInfo.anniversary_history = translator(language)(
        `Último código registrado: ${code}. Tu rasca te espera en Aniversario.`,
        `Last code registered: ${code}. Your scratch card waits for you in Anniversary.`,
      );
      return success;
    },
  ),
];
