import type { Customer } from '../customers';
import { timeInDays } from '../days';
import { createResettableState } from '../state';

/** A top-up of a card, or a payment if `cents` is negative. */
type Movement = { place: string; purchase: string; cents: number; time: number };

export type GiftCard = {
  number: string;
  /** Id of the customer who has added the card. */
  holder?: string;
  /** The latest first. They add up to the balance. */
  movements: readonly Movement[];
};

const createMovement = (place: string, purchase: string, cents: number, days: number): Movement => ({
  place,
  purchase,
  cents,
  time: timeInDays(-days),
});

/** All gift cards. Those without a holder can still be added to an account. */
export const giftCards = createResettableState((): readonly GiftCard[] => [
  {
    number: '5010004100018',
    holder: '1000',
    movements: [
      createMovement('Velmarket Triana', 'T-20871', -1240, 6),
      createMovement('Velmarket Mesa y López', 'T-19344', -1210, 17),
      createMovement('Velmarket Triana', 'T-18800', 5000, 25),
    ],
  },
  {
    number: '5010004100025',
    holder: '1000',
    movements: [createMovement('www.velmarket.example', '100006920', 2000, 3)],
  },
  { number: '5010004100032', holder: '1001', movements: [createMovement('Velmarket Triana', 'T-21007', 10_000, 2)] },

  { number: '5010004100049', movements: [createMovement('Velmarket Triana', 'T-21130', 3000, 1)] },
]);

export const getGiftCards = ({ id }: Pick<Customer, 'id'>): readonly GiftCard[] =>
  giftCards.now.filter(({ holder }) => holder === id);

export const changeGiftCard = (number: string, changes: Partial<GiftCard>): void => {
  giftCards.now = giftCards.now.map((card) => (card.number === number ? { ...card, ...changes } : card));
};

export const getBalance = ({ movements }: GiftCard): number => movements.reduce((sum, { cents }) => sum + cents, 0);

/** Charges a gift card for an order. */
export function payWithGiftCard(number: string, purchase: string, cents: number): void {
  const card = giftCards.now.find((card) => card.number === number);
  if (!card) return;
  changeGiftCard(number, {
    movements: [createMovement('www.velmarket.example', purchase, -cents, 0), ...card.movements],
  });
}
