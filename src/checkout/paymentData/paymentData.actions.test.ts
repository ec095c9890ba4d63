import { setUserAccessToken } from '@/account/session/user.state';
import { type Answers, openApp } from '@/api/backend.fake';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';
import { cardGateway } from '@/platform/cardGateway';
import { strings } from '@/ui/texts';
import { apiPostCustomerCards } from './newCard.actions';
import { apiDelCustomerCard } from './paymentData.actions';
import { getCustomerCardsSuccess } from './paymentData.state';

afterEach(() => jest.restoreAllMocks());

const READ = 'GET customer/cards';
const ADD = 'POST customer/cards';
const REMOVE = 'DELETE customer/cards/7';
const cards = [{ card_id: '7' }, { card_id: '8' }];

/** A customer with two cards, who is about to pay with the first. */
function open(answers: Answers) {
  const app = openApp(answers);
  app.store.dispatch(setUserAccessToken('token'));
  app.store.dispatch(getCustomerCardsSuccess({ cards }));
  app.store.dispatch(setCheckoutState({ prop: 'cardSelected', value: '7' }));
  const left = () => app.store.getState().PaymentDataReducer.data.map(({ card_id }) => card_id);
  const chosen = () => app.store.getState().CheckoutReducer.cardSelected;
  return { ...app, left, chosen };
}

test.each<[string, Answers, readonly string[], string, readonly string[]]>([
  [
    'is removed',
    { [REMOVE]: [200, { code: '0', message: 'Gone' }], [READ]: [200, { cards: [{ card_id: '8' }] }] },
    ['8'],
    '',
    ['Gone'],
  ],
  ['is kept', { [REMOVE]: [400, { code: '-1', message: 'No' }], [READ]: [200, { cards }] }, ['7', '8'], '7', ['No']],
  ['is removed without an answer', { [READ]: [200, { cards: [{ card_id: '8' }] }] }, ['8'], '', []],
  ['nobody knows of', {}, ['7', '8'], '7', [strings('error.networkError')]],
])('a card that %s', async (_, answers, left, chosen, told) => {
  const app = open(answers);
  await app.store.dispatch(apiDelCustomerCard('7'));
  expect([app.left(), app.chosen(), app.told()]).toEqual([left, chosen, told]);
});

const typed = { cardNumber: '4111 1111 1111 1111', cardExpireDate: '12/40', cardCVV: '123', cardHolder: '' };

test.each([
  ['redsys', { card: expect.objectContaining({ number: '4111111111111111', exp_month: '12', exp_year: '40' }) }],
  ['paytpv', { card: { paytpv_id_user: '5', token: 'secret' } }],
])('%s: a typed card is saved', async (paymentServiceProvider, body) => {
  const add = jest.spyOn(cardGateway, 'addCard').mockResolvedValue({ idUser: '5', tokenUser: 'secret' });
  const { store, sent } = open({ [ADD]: [200, { code: '0' }], [READ]: [200, { cards }] });
  expect(await store.dispatch(apiPostCustomerCards({ ...typed, paymentServiceProvider }))).toBe(true);
  expect(sent.map((request) => [request.name, request.body])).toEqual([
    [ADD, body],
    [READ, undefined],
  ]);
  const card = { initWithPan: '4111111111111111', expiryDate: '1240', cvv: '123' };
  expect(add.mock.calls.map(([, given]) => given)).toEqual(paymentServiceProvider === 'paytpv' ? [card] : []);
});

test('a card that is incomplete, or that the gateway refuses, goes nowhere', async () => {
  jest.spyOn(cardGateway, 'addCard').mockResolvedValue({ errorCodeKey: 1, errorDescription: 'Expired' });
  const { store, sent, told } = open({});
  await store.dispatch(apiPostCustomerCards({ ...typed, cardCVV: '' }));
  expect(store.getState().PaymentDataReducer.error?.map(({ key }) => key)).toEqual(['cardCVV']);
  await store.dispatch(apiPostCustomerCards({ ...typed, paymentServiceProvider: 'paytpv' }));
  expect([sent, told()]).toEqual([[], ['Expired']]);
});
