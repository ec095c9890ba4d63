import type { Participation } from '@/campaigns/scratches/scratches.state';
import { pickTranslation } from '../catalog/articles';
import type { BilingualText } from '../catalog/shelf';
import type { Language } from '../configuration/texts';
import type { Customer } from '../customers';
import { formatDay, timeInDays } from '../days';
import { createResettableState } from '../state';

const prizes = {
  breakfast: { name: 'desayuno / breakfast', picture: 'breakfast' },
  fruit: { name: 'bolsa de fruta / bag of fruit', picture: 'fruit' },
  coupon: { name: 'cupón de 5 € / coupon of 5 €', picture: 'coupon' },
} satisfies Record<string, { name: BilingualText; picture: string }>;

type Prize = keyof typeof prizes;

/** A customer's scratch card. */
export type ScratchCard = {
  /** Code of the card. */
  id: string;
  prize?: Prize;
  isScratched: boolean;
  /** True if the customer has collected the prize. */
  isRedeemed?: boolean;
  /** Raffle that the card takes part in, if any. */
  week?: BilingualText;
  /** Time when the card was added. */
  time: number;
};

const previousRaffle: BilingualText = 'Sorteo de la semana 1 / Raffle of week 1';
export const currentRaffle: BilingualText = 'Sorteo de la semana 2 / Raffle of week 2';

const createSampleCards = (): ReadonlyMap<string, readonly ScratchCard[]> =>
  new Map([
    [
      '1000',
      [
        { id: 'A1000001', prize: 'breakfast', isScratched: false, time: timeInDays(-1) },
        { id: 'A1000002', isScratched: false, time: timeInDays(-2) },
      ],
    ],
    [
      '1001',
      [
        { id: 'C1001001', isScratched: false, time: timeInDays(-1) },
        { id: 'C1001002', prize: 'coupon', isScratched: false, time: timeInDays(-1) },
        { id: 'C1001003', prize: 'fruit', isScratched: false, time: timeInDays(-3) },
        { id: 'C1001004', prize: 'breakfast', isScratched: true, isRedeemed: false, time: timeInDays(-4) },
        {
          id: 'C1001005',
          prize: 'fruit',
          isScratched: true,
          isRedeemed: true,
          week: previousRaffle,
          time: timeInDays(-9),
        },
        { id: 'C1001006', isScratched: true, time: timeInDays(-9) },
        { id: 'C1001007', isScratched: true, week: previousRaffle, time: timeInDays(-10) },
      ],
    ],
  ]);

const cards = createResettableState(createSampleCards);

export const getScratchCards = ({ id }: Pick<Customer, 'id'>): readonly ScratchCard[] => cards.now.get(id) ?? [];

/** Adds a card to the customer's cards, or replaces the one with the same id. */
export function saveScratchCard(customer: Pick<Customer, 'id'>, card: ScratchCard): void {
  const existing = getScratchCards(customer);
  const isNew = existing.every(({ id }) => id !== card.id);
  const all = isNew ? [card, ...existing] : existing.map((other) => (other.id === card.id ? card : other));
  cards.now = new Map(cards.now).set(customer.id, all);
}

export function toParticipation(card: ScratchCard, language: Language, origin: string): Participation {
  const prize = card.prize && prizes[card.prize];
  return {
    participation_id: card.id,
    has_prize: prize !== undefined,
    prize: prize ? pickTranslation(prize.name, language) : '',
    prize_image_url: prize ? `${origin}/media/anniversary/${prize.picture}.png` : '',
    redeemed_prize: card.isRedeemed ?? false,
    associated_raffle: card.week !== undefined,
    week_title: card.week ? pickTranslation(card.week, language) : '',
    participation_date: formatDay(card.time),
  };
}

type PrintedCode = {
  /** 'card': the code adds a scratch card to the app. 'raffle': the code of a paper scratch card enters the raffle. */
  gives: 'card' | 'raffle';
  prize?: Prize;
  isUsed?: boolean;
};

const printedCodeTable = createResettableState((): Readonly<Record<string, PrintedCode>> => ({
  GANA2027: { gives: 'card', prize: 'breakfast' },
  CUPON2027: { gives: 'card', prize: 'coupon' },
  SUERTE2027: { gives: 'card' },
  USADO2027: { gives: 'card', isUsed: true },
  PAPEL0001: { gives: 'raffle' },
  PAPEL0002: { gives: 'raffle' },
  PAPEL0000: { gives: 'raffle', isUsed: true },
}));

export const getPrintedCodes = (): Readonly<Record<string, PrintedCode>> => printedCodeTable.now;

export function markCodeUsed(code: string, found: PrintedCode): void {
  printedCodeTable.now = { ...printedCodeTable.now, [code]: { ...found, isUsed: true } };
}
