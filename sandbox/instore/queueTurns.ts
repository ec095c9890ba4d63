/*
 * Simulates the numbered queues at shop counters. Each shop that isn't small has one queue per
 * configured section, held in `queues` under the shop's code. A timer or a direct call moves the
 * numbers on, drops turns that are over and sends push messages, while the two operations read the
 * queues or take a number. Numbers in the state keep growing, so that they can be compared; they
 * are reduced to 1 to 99 only on their way out, in a response or a message.
 */
import type { VemoTurnItem } from '@/instore/queueTurn/vemoTurn.state';
import { getInstoreConfig } from '../configuration/instore';
import { type Language, translator } from '../configuration/texts';
import { nullable, record, text } from '../contract';
import { type Customer, customers } from '../customers';
import { operation, refused } from '../operation';
import { shops } from '../places';
import { sendPushMessage } from '../push';
import { createResettableState } from '../state';

type Turn = {
  number: number;
  isNotified: boolean;
  /** Language of the app when the customer took the number. */
  language: Language;
};

/** Queue at a shop counter: the number being served, the last number given out, and the customers' numbers. */
type Queue = { section: string; currentNumber: number; lastNumber: number; turns: Map<Customer['id'], Turn> };

/** Customers who have agreed to it get a push message when their number is this close. */
const NOTIFY_NUMBERS_BEFORE = 3;
/** Milliseconds between two numbers that a counter calls. */
const CALL_INTERVAL_MS = 10_000;

const getTranslatedConfig = (language: Language) => getInstoreConfig(translator(language), '', '');

const createShopQueues = (): Queue[] =>
  getTranslatedConfig('es').w540_sections.map(({ section_id }, index) => {
    // The first section serves 23 and has given out 25, the second 40 and 43. The first customer
    // to take a number in the first section thus gets 26.
    const currentNumber = 17 * index + 23;
    return { section: section_id, currentNumber, lastNumber: currentNumber + index + 2, turns: new Map() };
  });

const shopsWithCounters = shops.filter(({ kind }) => kind !== 'small');

/**
 * Small shops have no entry here, and a missing entry is what makes the operations refuse a shop.
 */
const queues = createResettableState(
  () => new Map(shopsWithCounters.map((shop) => [shop.offline_store_code, createShopQueues()])),
);

/** Printed numbers start again at 1 after 99. */
const toPrintedNumber = (number: number) => ((number - 1) % 99) + 1;

function takeTurn(queue: Queue, { id }: Customer, language: Language): void {
  // A customer holds at most one number per queue; asking again keeps the place they have.
  if (queue.turns.has(id)) return;
  queue.lastNumber += 1;
  queue.turns.set(id, { number: queue.lastNumber, isNotified: false, language });
}

function notifyIfTurnIsNear(queue: Queue, id: Customer['id'], turn: Turn): void {
  // The turn stores only the customer's id, so consent is read at the time of the call. A customer
  // who no longer exists gets no message.
  const wantsNotice = customers.now.find((customer) => customer.id === id)?.extraInfo.send_vemoturn_push === '1';
  if (turn.isNotified || !wantsNotice || turn.number - queue.currentNumber > NOTIFY_NUMBERS_BEFORE) return;
  // Marks the turn so that later calls don't repeat the message. Without consent it stays
  // unmarked, and a customer who agrees later can still be told.
  turn.isNotified = true;
  const section = getTranslatedConfig(turn.language).w540_sections.find(
    ({ section_id }) => section_id === queue.section,
  );
  // 99 is printed as 99, and 100 as 1.
  const number = toPrintedNumber(turn.number);
  const message = translator(turn.language)(
    `${section?.name}: ya casi te toca, tienes el ${number}`,
    `${section?.name}: almost your turn, you have number ${number}`,
  );
  void sendPushMessage({ foreground: true, message, data: { action_type: '3', internal_link: 'vemoTurn' } });
}

/** Calls this many more numbers at every counter. */
export function callNumbers(count = 1): void {
  for (const queue of [...queues.now.values()].flat()) {
    queue.currentNumber += count;
    // The next number given out must lie after the one being served. From 23 and 25, a count of 5
    // makes both 28, and the next customer gets 29.
    queue.lastNumber = Math.max(queue.lastNumber, queue.currentNumber);
    for (const [id, turn] of queue.turns) {
      // The number being served stays until a later call passes it. After that its owner can take
      // a new one.
      if (turn.number < queue.currentNumber) queue.turns.delete(id);
      else notifyIfTurnIsNear(queue, id, turn);
    }
  }
}

/** Starts calling numbers at all counters. Returns a function that stops it. */
export function startCallingNumbers(): () => void {
  // The last argument is the `count` that the timer passes to `callNumbers`.
  const work = setInterval(callNumbers, CALL_INTERVAL_MS, 1);
  return () => clearInterval(work);
}

const getTurns = (shopQueues: readonly Queue[], { id }: Customer) => ({
  vemoturns: shopQueues.map(({ section, currentNumber, turns }): VemoTurnItem => {
    const ownTurn = turns.get(id);
    return {
      section_id: section,
      turn_value: toPrintedNumber(currentNumber),
      ...(ownTurn && { user_turn_value: toPrintedNumber(ownTurn.number) }),
    };
  }),
});

const refuseShopWithoutQueues = (language: Language) =>
  refused({
    code: '-1',
    message: translator(language)('Esta tienda no da turnos.', 'This shop has no queue numbers.'),
  });

/** Requests for the queues at shop counters (VemoTurn). */
export const queueOperations = [
  operation(
    'GET',
    'vemoturns',
    { token: 'customer', versioned: false, query: { shop_code: text } },
    ({ customer, query, language }) => {
      const shopQueues = queues.now.get(query.shop_code);
      return shopQueues ? getTurns(shopQueues, customer) : refuseShopWithoutQueues(language);
    },
  ),

  operation(
    'POST',
    'vemoturn',
    { token: 'customer', body: { vemoturn: record({ shop_code: text, section_id: nullable(text) }) } },
    ({ customer, body: { vemoturn }, language }) => {
      const shopQueues = queues.now.get(vemoturn.shop_code);
      if (!shopQueues) return refuseShopWithoutQueues(language);
      // Without a section id, each section is compared with itself, which selects every queue of
      // the shop.
      const requestedQueues = shopQueues.filter(({ section }) => section === (vemoturn.section_id ?? section));
      // Refuses only if there is no queue left to join. With a number in some of the requested
      // queues, the customer gets one in the others. An unknown section selects nothing, and
      // `every` is true for an empty array.
      if (requestedQueues.every(({ turns }) => turns.has(customer.id))) {
        return refused({ code: '-1', message: getTranslatedConfig(language).vemoturno_info.limit_message });
      }
      for (const queue of requestedQueues) takeTurn(queue, customer, language);
      return getTurns(shopQueues, customer);
    },
  ),
];
