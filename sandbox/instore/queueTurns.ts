import type { VemoTurnItem } from '@/instore/queueTurn/vemoTurn.state';
import { instore } from '../configuration/instore';
import { type Language, speak } from '../configuration/texts';
import { nullable, record, text } from '../contract';
import { type Customer, customers } from '../customers';
import { operation, refused } from '../operation';
import { shops } from '../places';
import { push } from '../push';
import { resettable } from '../state';

type Turn = {
  number: number;
  isNoticed: boolean;
  /** Language of the app when the customer took the number. */ language: Language;
};

/** Queue at a shop counter: the number being served, the last number given out, and the customers who wait. */
type Queue = { section: string; called: number; given: number; turns: Map<Customer['id'], Turn> };

/** Customers get a push message when their number is this close. */
const NOTICE = 3;
/** Milliseconds between two numbers. */
const PACE = 10_000;

const configured = (language: Language) => instore(speak(language), '', '');

const queuesOfShop = (): Queue[] =>
  configured('es').w540_sections.map(({ section_id }, index) => {
    const called = 17 * index + 23;
    return { section: section_id, called, given: called + index + 2, turns: new Map() };
  });

const withCounters = shops.filter(({ kind }) => kind !== 'small');

const queues = resettable(() => new Map(withCounters.map((shop) => [shop.offline_store_code, queuesOfShop()])));

/** Printed numbers start again at 1 after 99. */
const printed = (number: number) => ((number - 1) % 99) + 1;

function takeTurn(queue: Queue, { id }: Customer, language: Language): void {
  if (queue.turns.has(id)) return;
  queue.given += 1;
  queue.turns.set(id, { number: queue.given, isNoticed: false, language });
}

function notice(queue: Queue, id: Customer['id'], turn: Turn): void {
  const wantsNotice = customers.now.find((customer) => customer.id === id)?.extraInfo.send_vemoturn_push === '1';
  if (turn.isNoticed || !wantsNotice || turn.number - queue.called > NOTICE) return;
  turn.isNoticed = true;
  const section = configured(turn.language).w540_sections.find(({ section_id }) => section_id === queue.section);
  const number = printed(turn.number);
  const message = speak(turn.language)(
    `${section?.name}: ya casi te toca, tienes el ${number}`,
    `${section?.name}: almost your turn, you have number ${number}`,
  );
  void push({ foreground: true, message, data: { action_type: '3', internal_link: 'vemoTurn' } });
}

/** Calls this many more numbers at every counter. */
export function callNumbers(count = 1): void {
  for (const queue of [...queues.now.values()].flat()) {
    queue.called += count;
    queue.given = Math.max(queue.given, queue.called);
    for (const [id, turn] of queue.turns) {
      if (turn.number < queue.called) queue.turns.delete(id);
      else notice(queue, id, turn);
    }
  }
}

/** Starts calling numbers at all counters. Returns a function that stops it. */
export function openCounters(): () => void {
  const work = setInterval(callNumbers, PACE, 1);
  return () => clearInterval(work);
}

const shown = (ofShop: readonly Queue[], { id }: Customer) => ({
  vemoturns: ofShop.map(({ section, called, turns }): VemoTurnItem => {
    const own = turns.get(id);
    return {
      section_id: section,
      turn_value: printed(called),
      ...(own && { user_turn_value: printed(own.number) }),
    };
  }),
});

const noTurns = (language: Language) =>
  refused({
    code: '-1',
    message: speak(language)('Esta tienda no da turnos.', 'This shop has no queue numbers.'),
  });

/** Requests for the queues at shop counters (VemoTurn). */
export const queueTurns = [
  operation(
    'GET',
    'vemoturns',
    { token: 'customer', versioned: false, query: { shop_code: text } },
    ({ customer, query, language }) => {
      const ofShop = queues.now.get(query.shop_code);
      return ofShop ? shown(ofShop, customer) : noTurns(language);
    },
  ),

  operation(
    'POST',
    'vemoturn',
    { token: 'customer', body: { vemoturn: record({ shop_code: text, section_id: nullable(text) }) } },
    ({ customer, body: { vemoturn }, language }) => {
      const ofShop = queues.now.get(vemoturn.shop_code);
      if (!ofShop) return noTurns(language);
      const wanted = ofShop.filter(({ section }) => section === (vemoturn.section_id ?? section));
      if (wanted.every(({ turns }) => turns.has(customer.id))) {
        return refused({ code: '-1', message: configured(language).vemoturno_info.limit_message });
      }
      for (const queue of wanted) takeTurn(queue, customer, language);
      return shown(ofShop, customer);
    },
  ),
];
