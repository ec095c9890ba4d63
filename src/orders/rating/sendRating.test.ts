import { type FakeResponse, createTestApp } from '@/api/backend.fake';
import { setShopSelected } from '../tickets/digitalTicket.state';
import { apiPostRatingPurchase } from './rating.actions';
import { initialRatingState } from './rating.rules';

afterEach(() => jest.restoreAllMocks());

const refused: FakeResponse = [400, { code: '-1', message: 'You have told us already' }];

test.each<[string, FakeResponse | undefined, before: boolean, now: boolean, isTaken: boolean, dialogs: unknown[]]>([
  ['saved', [200, { code: '0' }], false, true, true, []],
  ["saved, though the phone's automatic retry is refused", refused, false, true, true, []],
  ['refused, because there was one before', refused, true, true, false, ['You have told us already']],
  ['not saved after a network error', undefined, false, false, false, [expect.stringContaining('Internet connection')]],
])('a rating is %s', async (_, response, before, now, isTaken, dialogs) => {
  const app = createTestApp({
    ...(response && { 'POST customer/digitalticketrating/7': response }),
    'GET customer/digitalticketdetail/7': [200, { entity_id: 7, is_rated: now }],
  });
  app.store.dispatch(setShopSelected({ entity_id: 7, is_rated: before }));
  expect(await app.store.dispatch(apiPostRatingPurchase(initialRatingState, 7))).toBe(isTaken);
  expect(app.dialogs()).toEqual(dialogs);
});
