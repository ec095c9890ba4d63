/*
 * Tests the wallet's requests through a real store and a fake backend. Each test starts with a
 * signed-in customer and a chosen card type, dispatches an action, and checks the requests sent,
 * the dialogs, the scenes opened and the state left behind. Many cases concern a response that
 * can't be taken at its word, where the wallet's list of cards decides whether an addition or a
 * removal took place.
 */
import { type FakeResponses, createTestApp, flushPromises } from '@/api/backend.fake';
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
  toChosenCardType,
} from './wallet.actions';
import { type WalletCardType, getCardTypesSuccess, getOneTypeUserCardsSuccess, setWalletState } from './wallet.state';

/**
 * The two types share a code on purpose: only the id tells them apart, and only this one requires
 * a PIN.
 */
const purse: WalletCardType = { id: '1', code: 'SAME', name: 'Purse', pin_required: true };
const family: WalletCardType = { id: '2', code: 'SAME', name: 'Family' };

const CARDS = 'GET wallet/cards';
const TYPES = 'GET wallet/customer/cardtypes';
const ASSIGN = 'POST wallet/card/assign';
const REMOVE = 'POST wallet/card/remove';

/**
 * Sent with status 200 as well as 400 below, so the code in the body has to be read too.
 */
const refusal = { code: '-1', message: 'Not yours' };
/**
 * A response with these cards in the wallet; without arguments, an empty wallet.
 */
const holding = (...numbers: string[]) => [200, { items: numbers.map((number) => ({ number })) }] as const;

/**
 * A request that has no entry in `responses` fails like a network error, which the tests use for
 * lost responses.
 */
function open(responses: FakeResponses, scene?: SceneKey) {
  const app = createTestApp(responses, scene);
  const { dispatch, getState } = app.store;
  dispatch(setUserAccessToken('token'));
  dispatch(getCardTypesSuccess({ items: [purse, family] }));
  dispatch(chooseCardType(toChosenCardType(purse)));
  return {
    ...app,
    dispatch,
    // Functions, so that a test reads the state at the time of the check and not the one at the
    // start.
    wallet: () => getState().WalletReducer,
    numbers: () => getState().WalletReducer.cardsData.map(({ number }) => number),
  };
}

afterEach(() => jest.restoreAllMocks());

/** Starts the app with these values typed into the form for a new card. `scene` is the open scene. */
const typed = (
  responses: FakeResponses,
  cardNumber: string,
  password = '',
  scene: SceneKey = 'myAccountWalletAddCardData',
) => {
  const app = open(responses, scene);
  app.dispatch(setWalletState({ prop: 'cardNumber', value: cardNumber }));
  app.dispatch(setWalletState({ prop: 'password', value: password }));
  return app;
};

/** Sends the form, and opens the next screen as the visible form does. */
const add = async ({ dispatch }: ReturnType<typeof typed>) => (await dispatch(apiPostWalletAssignCard()))?.();

describe('adding a card', () => {
  test('asks for a PIN only if the type has one, though another type has the same code', async () => {
    const app = typed({ [ASSIGN]: [200, { code: '0' }] }, '2810004100044');
    // The PIN is empty and the type requires one, so this ends with an error on the password
    // field.
    await add(app);
    expect(app.wallet().error?.map(({ key }) => key)).toEqual(['password']);
    app.dispatch(chooseCardType(toChosenCardType(family)));
    await add(app);
    // One body in the list proves that the first attempt sent nothing. The id is that of the
    // second type, though the code would fit both.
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

  test.each<[string, FakeResponses, string]>([
    ['a refusal with status 200', { [CARDS]: holding(), [ASSIGN]: [200, refusal] }, refusal.message],
    ['a refusal', { [CARDS]: holding(), [ASSIGN]: [400, refusal] }, refusal.message],
    ['a network error', {}, 'problem with the Internet connection'],
  ])('%s shows an error, and keeps the form', async (_, responses, dialogs) => {
    const app = typed(responses, '2810004100044', '1234');
    await add(app);
    // The wallet is empty or can't be reached in these cases, so nothing speaks against the
    // failure, and it is reported.
    expect(app.dialogs()).toEqual([expect.stringContaining(dialogs)]);
    expect(app.wallet()).toMatchObject({
      cardNumber: '2810004100044',
      password: '1234',
      isLoadingPostAssignCard: false,
    });
    // Without a new scene the customer stays on the form and can try again with the same values.
    expect(app.opened).toEqual([]);
  });

  test.each<[string, FakeResponses, before: boolean, dialogs: string[]]>([
    ['a lost response', {}, false, []],
    ["a refusal of the phone's automatic retry", { [ASSIGN]: [400, refusal] }, false, []],
    ['a refusal, but ignores one that was there before', { [ASSIGN]: [400, refusal] }, true, [refusal.message]],
  ])('looks for the card in the wallet after %s', async (_, responses, isOld, dialogs) => {
    // The wallet holds the card by default, and the case decides how the assignment itself ends.
    // In the first case it has no response at all.
    const app = typed({ [CARDS]: holding('2810004100044'), ...responses }, '2810004100044', '1234');
    // Loads the wallet beforehand, so that the card is known to be an old one. Finding it after
    // the refusal then proves nothing, and the refusal is shown.
    if (isOld) await app.dispatch(apiGetWalletCards());
    await add(app);
    expect(app.dialogs()).toEqual(dialogs);
    // A card that is newly found counts as added, and the confirmation opens in spite of the
    // failed response.
    expect(app.opened.map(([scene]) => scene)).toEqual(isOld ? [] : ['myAccountWalletAddCardSuccess']);
  });

  test('a double tap sends one request', async () => {
    const app = typed({ [ASSIGN]: [200, { code: '0' }] }, '2810004100044', '1234');
    // Both start before the first response arrives, so the second must notice the request that is
    // under way.
    await Promise.all([add(app), add(app)]);
    expect(app.names()).toEqual([ASSIGN]);
  });

  test.each<[SceneKey, request: string]>([
    ['myAccountWallet', TYPES],
    ['myAccountWalletMyCardList', CARDS],
  ])('refetches the list to which the customer has returned: %s', async (scene, request) => {
    // Answers just the assignment and the one expected request.
    const responses = { [ASSIGN]: [200, { code: '0' }], [request]: [200, { items: [purse] }] } as const;
    // The open scene is a list and not the form, as if the customer went back while the request
    // was running.
    const app = typed(responses, '2810004100044', '1234', scene);
    await app.dispatch(apiPostWalletAssignCard());
    // Gives a refetch that was started but not awaited the time to be sent.
    await flushPromises();
    expect(app.names()).toEqual([ASSIGN, request]);
  });

  test('the confirmation waits for a form that another scene covers', async () => {
    const app = typed({ [ASSIGN]: [200, { code: '0' }] }, '2810004100044', '1234', 'recipes');
    // The action hands back a function instead of opening the scene itself, so the form can call
    // it once it is visible again.
    const openConfirmation = await app.dispatch(apiPostWalletAssignCard());
    expect(app.opened).toEqual([]);
    openConfirmation?.();
    expect(app.opened.map(([scene]) => scene)).toEqual(['myAccountWalletAddCardSuccess']);
  });
});

// Columns after the name: the cards left on the server, the requests expected after the cards are
// refetched, and how often the screen closes.
test.each([
  ['an empty list closes', [], [TYPES], 1],
  ['the list keeps the other cards', ['2'], [], 0],
])('after a removal, %s', async (_, left, also, closings) => {
  const app = open(
    { [REMOVE]: [200, { code: '0', message: 'Gone' }], [CARDS]: holding(...left), [TYPES]: [200, {}] },
    'myAccountWalletMyCardList',
  );
  const popTo = jest.spyOn(RouteManager, 'popTo');
  // Puts the removed card into the store, so that the list checked below must come from the new
  // response.
  app.dispatch(getOneTypeUserCardsSuccess({ items: [{ number: '1' }] }));
  await app.dispatch(apiPostWalletRemove('1'));
  expect(app.dialogs()).toEqual(['Gone']);
  // The cards are fetched again after a removal. Only when none are left are the types fetched as
  // well, because the type itself may be gone from the wallet.
  expect(app.names()).toEqual([REMOVE, CARDS, ...also]);
  expect(app.numbers()).toEqual(left);
  // Closing means going back with popTo, which happens only for an empty list.
  expect(popTo).toHaveBeenCalledTimes(closings);
});

// In the first two cases card 1 is missing from the refetched list, so the removal has worked and
// no error is shown. In the third it is still there, so the refusal is real. In the last the list
// can't be fetched either, so the known cards stay.
test.each<[string, FakeResponses, string[], string[]]>([
  ['the response got lost', { [CARDS]: holding('2') }, [], ['2']],
  ["the phone's automatic retry is refused", { [CARDS]: holding('2'), [REMOVE]: [404, refusal] }, [], ['2']],
  ['it is refused', { [CARDS]: holding('1', '2'), [REMOVE]: [400, refusal] }, [refusal.message], ['1', '2']],
  ['the phone is offline', {}, [strings('error.networkError')], ['1', '2']],
])('shows the right cards after a removal, also if %s', async (_, responses, messages, left) => {
  const app = open(responses);
  // The same two cards are known in each case; what differs is what the backend says afterwards.
  app.dispatch(getOneTypeUserCardsSuccess({ items: [{ number: '1' }, { number: '2' }] }));
  await app.dispatch(apiPostWalletRemove('1'));
  expect(app.dialogs()).toEqual(messages);
  expect(app.numbers()).toEqual(left);
});

test('ignores the cards of a type that is no longer chosen', async () => {
  const app = open({ [CARDS]: holding('1') });
  // Holds the response back, so that the type changes while the request is under way.
  const release = app.hold(CARDS);
  const request = app.dispatch(apiGetOneTypeUserCards());
  app.dispatch(chooseCardType(toChosenCardType(family)));
  release();
  await request;
  // The late response has card 1, which belongs to the first type and mustn't appear under the
  // second.
  expect(app.numbers()).toEqual([]);
});

test('a failed request keeps the known types, and shows no error', async () => {
  const app = open({ [TYPES]: [400, {}] });
  // Types from an earlier load, which a failed response mustn't replace with an empty list.
  app.dispatch(setWalletState({ prop: 'userCardTypes', value: [purse] }));
  await app.dispatch(apiGetUserCardTypes());
  expect(app.wallet().userCardTypes).toEqual([purse]);
  // No dialog: the action leaves it to the screen to show the failure.
  expect(app.dialogs()).toEqual([]);
});
