/*
 * Checks how the reducer sorts a newly loaded list and which order is selected afterwards.
 */
import { OrdersReducer, getCustomerOrdersSuccess, setOrdersState } from './orders.state';

const { reducer, initial } = OrdersReducer;

/**
 * Compared as plain text, "31/01/2021" would count as later than "01/02/2021". Orders 2 and 4
 * share a time, so they must stay in the order of the response.
 */
const answer = getCustomerOrdersSuccess({
  orders: [
    { order_id: '1', created_at: '31/01/2021 23:59:59' },
    { order_id: '2', created_at: '01/02/2021 09:00:00' },
    { order_id: '3', created_at: '01/02/2021 10:00:00' },
    { order_id: '4', created_at: '01/02/2021 09:00:00' },
  ],
});

test('sorts orders by date and time, newest first, and keeps the order of those with the same time', () => {
  expect(reducer(initial, answer).orders.map(({ order_id }) => order_id)).toEqual(['3', '2', '4', '1']);
});

test.each([
  ['2', '2'],
  ['9', undefined],
  ['', undefined],
])('after a reload with order %p selected, order %p is selected', (orderId, shown) => {
  // Order 5 is open but not listed, so it must not stay selected.
  const open = reducer({ ...initial, order: { order_id: '5' } }, setOrdersState({ prop: 'orderId', value: orderId }));
  expect(reducer(open, answer).order?.order_id).toBe(shown);
});
