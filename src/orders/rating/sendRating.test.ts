import { type Answers, openApp } from '@/api/backend.fake';
import { setShopSelected } from '../tickets/digitalTicket.state';
import { apiPostRatingPurchase } from './rating.actions';
import { noAnswers } from './rating.rules';

afterEach(() => jest.restoreAllMocks());

const refused: Answers[string] = [400, { code: '-1', message: 'You have told us already' }];

test.each<[string, Answers[string] | undefined, before: boolean, now: boolean, isTaken: boolean, told: unknown[]]>([
  ['taken', [200, { code: '0' }], false, true, true, []],
  ['refused, for the phone sent it twice', refused, false, true, true, []],
  ['refused, for there was one before', refused, true, true, false, ['You have told us already']],
  ['networkError', undefined, false, false, false, [expect.stringContaining('Internet connection')]],
])('an opinion is %s', async (_, answer, before, now, isTaken, told) => {
  const app = openApp({
    ...(answer && { 'POST customer/digitalticketrating/7': answer }),
    'GET customer/digitalticketdetail/7': [200, { entity_id: 7, is_rated: now }],
  });
  app.store.dispatch(setShopSelected({ entity_id: 7, is_rated: before }));
  expect(await app.store.dispatch(apiPostRatingPurchase(noAnswers, 7))).toBe(isTaken);
  expect(app.told()).toEqual(told);
});
