/*
 * Checks through the sandbox's requests that a delivery can be rated once per customer, and again
 * after a new delivery.
 */
import { setUpSandbox } from '../setUpSandbox';

const { client, request } = setUpSandbox();

/** Today's order, which several customers have under the same id. */
const order = '7001/2';

/**
 * Sends the same comment for questions 21 and 22, the required ones. Question 23 is optional and
 * left out.
 */
const rate = (as: string, comment: string) => {
  const questionResults = ['21', '22'].map((question_id) => ({
    question_id,
    question_text: '',
    rate: '5',
    comment,
    employeeId: '',
    sectionId: '',
  }));
  return request('POST', `customer/shippingrating/${order}`, { as, body: { questionResultList: { questionResults } } });
};

const getComment = async (as: string): Promise<string> =>
  (await request('GET', `customer/shippingratingresults/${order}`, { as })).question_results[0].comment;

test('customers rate each delivery once, independently of others', async () => {
  expect(await rate('ana', 'Early')).toMatchObject({ code: '0' });
  expect(await rate('ana', 'Late')).toMatchObject({ code: '-1' });
  expect(await rate('carmen', 'Cold')).toMatchObject({ code: '0' });
  // Ana's answer is still "Early", so the refused second rating has overwritten nothing.
  expect(await Promise.all(['ana', 'carmen'].map(getComment))).toEqual(['Early', 'Cold']);

  // The same call was refused above; after this event it must pass and replace the stored answers.
  await client.setEvents({ delivery: true });
  expect(await rate('ana', 'Late')).toMatchObject({ code: '0' });
  expect(await getComment('ana')).toBe('Late');
});
