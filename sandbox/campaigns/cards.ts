import type { Participation } from '@/campaigns/scratches/scratches.state';
import { inLanguage } from '../catalog/articles';
import type { Names } from '../catalog/shelf';
import type { Language } from '../configuration/texts';
import type { Customer } from '../customers';
import { dayText, inDays } from '../days';
import { resettable } from '../state';

const prizes = {
  breakfast: { name: 'desayuno / breakfast', picture: 'breakfast' },
  fruit: { name: 'bolsa de fruta / bag of fruit', picture: 'fruit' },
  coupon: { name: 'cupón de 5 € / coupon of 5 €', picture: 'coupon' },
} satisfies Record<string, { name: Names; picture: string }>;

type Prize = keyof typeof prizes;

/** A customer's scratch card. */
export type Card = {
  /** Code of the card. */
  id: string;
  prize?: Prize;
  isScratched: boolean;
  /** True if the customer has collected the prize. */
  isRedeemed?: boolean;
  /** Raffle that the card takes part in. */
  week?: Names;
  /** Time when the customer got the card. */
  time: number;
};

const lastWeek: Names = 'Sorteo de la semana 1 / Raffle of week 1';
export const thisWeek: Names = 'Sorteo de la semana 2 / Raffle of week 2';

const startCards = (): ReadonlyMap<string, readonly Card[]> =>
  new Map([
    [
      '1000',
      [
        { id: 'A1000001', prize: 'breakfast', isScratched: false, time: inDays(-1) },
        { id: 'A1000002', isScratched: false, time: inDays(-2) },
      ],
    ],
    [
      '1001',
      [
        { id: 'C1001001', isScratched: false, time: inDays(-1) },
        { id: 'C1001002', prize: 'coupon', isScratched: false, time: inDays(-1) },
        { id: 'C1001003', prize: 'fruit', isScratched: false, time: inDays(-3) },
        { id: 'C1001004', prize: 'breakfast', isScratched: true, isRedeemed: false, time: inDays(-4) },
        { id: 'C1001005', prize: 'fruit', isScratched: true, isRedeemed: true, week: lastWeek, time: inDays(-9) },
        { id: 'C1001006', isScratched: true, time: inDays(-9) },
        { id: 'C1001007', isScratched: true, week: lastWeek, time: inDays(-10) },
      ],
    ],
  ]);

const cards = resettable(startCards);

export const cardsOf = ({ id }: Pick<Customer, 'id'>): readonly Card[] => cards.now.get(id) ?? [];

/** Adds a card to the customer's cards, or replaces the one with the same id. */
export function giveCard(customer: Pick<Customer, 'id'>, card: Card): void {
  const existing = cardsOf(customer);
  const isNew = existing.every(({ id }) => id !== card.id);
  const all = isNew ? [card, ...existing] : existing.map((other) => (other.id === card.id ? card : other));
  cards.now = new Map(cards.now).set(customer.id, all);
}

export function participationOf(card: Card, language: Language, origin: string): Participation {
  const prize = card.prize && prizes[card.prize];
  return {
    participation_id: card.id,
    has_prize: prize !== undefined,
    prize: prize ? inLanguage(prize.name, language) : '',
    prize_image_url: prize ? `${origin}/media/anniversary/${prize.picture}.png` : '',
    redeemed_prize: card.isRedeemed ?? false,
    associated_raffle: card.week !== undefined,
    week_title: card.week ? inLanguage(card.week, language) : '',
    participation_date: dayText(card.time),
  };
}

type Printed = {
  /** Gives a scratch card in the app, or takes part in the raffle if the card was scratched on paper. */
  gives: 'card' | 'raffle';
  prize?: Prize;
  isUsed?: boolean;
};

const printed = resettable((): Readonly<Record<string, Printed>> => ({
  GANA2027: { gives: 'card', prize: 'breakfast' },
  CUPON2027: { gives: 'card', prize: 'coupon' },
  SUERTE2027: { gives: 'card' },
  USADO2027: { gives: 'card', isUsed: true },
  PAPEL0001: { gives: 'raffle' },
  PAPEL0002: { gives: 'raffle' },
  PAPEL0000: { gives: 'raffle', isUsed: true },
}));

/** Codes printed on receipts. Each works once. */
export const printedCodes = (): Readonly<Record<string, Printed>> => printed.now;

export function markCodeUsed(code: string, found: Printed): void {
  printed.now = { ...printed.now, [code]: { ...found, isUsed: true } };
}
