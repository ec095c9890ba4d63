import { type Answers, openApp } from '@/api/backend.fake';
import { setUserAccessToken } from '@/account/session/user.state';
import type { SceneKey } from '@/app/router/sceneKeys';
import { RouteManager } from '@/app/router/RouteManager';
import { strings } from '@/ui/texts';
import {
  apiGetOneTypeUserCards,
  apiGetUserCardTypes,
  apiGetWalletCards,
  apiPostWalletAssignCard,
  apiPostWalletRemove,
  chooseCardType,
  chosenFrom,
} from './wallet.actions';
import { type WalletCardType, getCardTypesSuccess, getOneTypeUserCardsSuccess, setWalletState } from './wallet.state';

const purse: WalletCardType = { id: '1', code: 'SAME', name: 'Purse', pin_required: true };
const family: WalletCardType = { id: '2', code: 'SAME', name: 'Family' };

const CARDS = 'GET wallet/cards';
const TYPES = 'GET wallet/customer/cardtypes';
const ASSIGN = 'POST wallet/card/assign';
const REMOVE = 'POST wallet/card/remove';

const refusal = { code: '-1', message: 'Not yours' };
const holding = (...numbers: string[]) => [200, { items: numbers.map((number) => ({ number })) }] as const;

function open(answers: Answers, scene?: SceneKey) {
  const app = openApp(answers, scene);
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(getCardTypesSuccess({ items: [purse, family] }));
  dispatch(chooseCardType(chosenFrom(purse)));
  return {
    ...app,
    dispatch,
    wallet: () => getState().WalletReducer,
    numbers: () => getState().WalletReducer.cardsData.map(({ number }) => number),
  };
}

afterEach(() => jest.restoreAllMocks());

/** The form of a new card, filled in. */
const typed = (answers: Answers, cardNumber: string, password = '', scene: SceneKey = 'myAccountWalletAddCardData') => {
  const app = open(answers, scene);
  app.dispatch(setWalletState({ prop: 'cardNumber', value: cardNumber }));
  app.dispatch(setWalletState({ prop: 'password', value: password }));
  return app;
};

describe('adding a card', () => {
  test('a kind with a PIN asks for it, another of the same code does not', async () => {
    const app = typed({ [ASSIGN]: [200, { code: '0' }] }, '2810004100044');
    await app.dispatch(apiPostWalletAssignCard());
    expect(app.wallet().error?.map(({ key }) => key)).toEqual(['password']);
    app.dispatch(chooseCardType(chosenFrom(family)));
    await app.dispatch(apiPostWalletAssignCard());
    expect(app.sent.map(({ body }) => body)).toEqual([
      {
        card: {
          card_type: { code: 'SAME', id: '2' },
          number: '2810004100044',
          pin_code: '',
          accept_wallet_crm: true,
        },
      },
    ]);
    expect(app.opened).toEqual([['myAccountWalletAddCardSuccess', expect.anything()]]);
  });

  test.each<[string, Answers, string]>([
    ['a refusal within a 200', { [CARDS]: holding(), [ASSIGN]: [200, refusal] }, refusal.message],
    ['a refusal', { [CARDS]: holding(), [ASSIGN]: [400, refusal] }, refusal.message],
    ['a lost connection', {}, 'problem with the Internet connection'],
  ])('%s is told, and leaves the form as it was', async (_, answers, told) => {
    const app = typed(answers, '2810004100044', '1234');
    await app.dispatch(apiPostWalletAssignCard());
    expect(app.told()).toEqual([expect.stringContaining(told)]);
    expect(app.wallet()).toMatchObject({
      cardNumber: '2810004100044',
      password: '1234',
      isLoadingPostAssignCard: false,
    });
    expect(app.opened).toEqual([]);
  });

  test.each<[string, Answers, before: boolean, told: string[]]>([
    ['a lost answer', {}, false, []],
    ['a refusal, since the phone has sent it twice', { [ASSIGN]: [400, refusal] }, false, []],
    ['a refusal, since it was there before', { [ASSIGN]: [400, refusal] }, true, [refusal.message]],
  ])('it is in the wallet after %s', async (_, answers, isOld, told) => {
    const app = typed({ [CARDS]: holding('2810004100044'), ...answers }, '2810004100044', '1234');
    if (isOld) await app.dispatch(apiGetWalletCards());
    await app.dispatch(apiPostWalletAssignCard());
    expect(app.told()).toEqual(told);
    expect(app.opened.map(([scene]) => scene)).toEqual(isOld ? [] : ['myAccountWalletAddCardSuccess']);
  });

  test('two taps add it once, and who has left the form stays where they are', async () => {
    const app = typed({ [ASSIGN]: [200, { code: '0' }] }, '2810004100044', '1234', 'home');
    await Promise.all([app.dispatch(apiPostWalletAssignCard()), app.dispatch(apiPostWalletAssignCard())]);
    expect(app.names()).toEqual([ASSIGN]);
    expect(app.opened).toEqual([]);
  });
});

test.each([
  ['with the last card of its kind the list gives way to the wallet', [], [TYPES], 1],
  ['the other cards stay', ['2'], [], 0],
])('after a removal %s', async (_, left, also, closings) => {
  const app = open(
    { [REMOVE]: [200, { code: '0', message: 'Gone' }], [CARDS]: holding(...left), [TYPES]: [200, {}] },
    'myAccountWalletMyCardList',
  );
  const popTo = jest.spyOn(RouteManager, 'popTo');
  app.dispatch(getOneTypeUserCardsSuccess({ items: [{ number: '1' }] }));
  await app.dispatch(apiPostWalletRemove('1'));
  expect(app.told()).toEqual(['Gone']);
  expect(app.names()).toEqual([REMOVE, CARDS, ...also]);
  expect(app.numbers()).toEqual(left);
  expect(popTo).toHaveBeenCalledTimes(closings);
});

test.each<[string, Answers, string[], string[]]>([
  ['the answer is lost', { [CARDS]: holding('2') }, [], ['2']],
  ['the phone has sent it twice', { [CARDS]: holding('2'), [REMOVE]: [404, refusal] }, [], ['2']],
  ['it is refused', { [CARDS]: holding('1', '2'), [REMOVE]: [400, refusal] }, [refusal.message], ['1', '2']],
  ['the line is down', {}, [strings('error.networkError')], ['1', '2']],
])('whether a card has gone is known in the end, also when %s', async (_, answers, words, left) => {
  const app = open(answers);
  app.dispatch(getOneTypeUserCardsSuccess({ items: [{ number: '1' }, { number: '2' }] }));
  await app.dispatch(apiPostWalletRemove('1'));
  expect(app.told()).toEqual(words);
  expect(app.numbers()).toEqual(left);
});

test('cards of a kind that is no longer chosen are not shown', async () => {
  const app = open({ [CARDS]: holding('1') });
  const answer = app.hold(CARDS);
  const read = app.dispatch(apiGetOneTypeUserCards());
  app.dispatch(chooseCardType(chosenFrom(family)));
  answer();
  await read;
  expect(app.numbers()).toEqual([]);
});

test('a failed read leaves the kinds that are known, and is silent', async () => {
  const app = open({ [TYPES]: [400, {}] });
  app.dispatch(setWalletState({ prop: 'userCardTypes', value: [purse] }));
  await app.dispatch(apiGetUserCardTypes());
  expect(app.wallet().userCardTypes).toEqual([purse]);
  expect(app.told()).toEqual([]);
});
