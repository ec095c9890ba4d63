/*
 * Holds the wallet cards and their kinds, and turns them into the shapes that the wallet responses
 * use. A card points to its kind, whose optional fields decide what the card can do: need a PIN,
 * give a discount, bar a category or belong to the partner plan. The balance isn't stored but
 * summed from the movements, so money is added or taken with addMovement. Changes go through
 * changeCard, which replaces the list in `walletCards.now`; code that kept a card from before a
 * change still sees its old values.
 */
import type { WalletCardType, WalletTransaction, WalletUserCard } from '@/loyalty/wallet/wallet.state';
import { type Article, pickTranslation, menu } from '../catalog/articles';
import type { BilingualText } from '../catalog/shelf';
import type { Language } from '../configuration/texts';
import type { Customer } from '../customers';
import { timeInDays } from '../days';
import { createResettableState } from '../state';

/**
 * A kind without an optional field lacks that feature. toCardType turns most of them into flags
 * for the app, so a new feature usually needs a field here and a flag there.
 */
export type CardKind = {
  id: number;
  code: string;
  name: BilingualText;
  description: BilingualText;
  help: BilingualText;
  /**
   * Tells the app to ask for a PIN. The PIN that is compared when a card is added is in
   * WalletCard, so a kind with this flag needs cards with a `pin`.
   */
  hasPin?: boolean;
  /** Terms to accept before a card is added. */
  terms?: BilingualText;
  /** Category that the card can't pay for, and the message about it. */
  restriction?: { message: BilingualText; category: string };
  /** Discount in per cent. Cards with a discount have no balance. */
  discount?: number;
  /**
   * Cards of such a kind can't be applied to an order through the wallet's checkout requests,
   * which throw for them.
   */
  isPartnerPlan?: boolean;
};

const numberHelp: BilingualText = 'El número está bajo el código de barras. / The number stands under the bar code.';
const pinHelp: BilingualText =
  'El número está bajo el código de barras, y el PIN, bajo la banda que se rasca. / The number stands under the bar code, and the PIN under the strip that you scratch.';

const purse: CardKind = {
  id: 1,
  code: 'MONEDERO',
  name: 'Monedero / Purse',
  description: 'Monedero Velmarket / Velmarket purse',
  help: pinHelp,
  hasPin: true,
};

/**
 * `restriction.category` must be exactly the bilingual name of a category in the menu, because
 * canPayFor looks it up by that text.
 */
const food: CardKind = {
  id: 2,
  code: 'ALIMENTOS',
  name: 'Alimentos / Food',
  description: 'Tarjeta Alimentos / Food card',
  help: pinHelp,
  hasPin: true,
  restriction: {
    message: 'Con esta tarjeta no se puede pagar cerveza ni vino. / This card can’t pay for beer or wine.',
    category: 'Cerveza y vino / Beer and wine',
  },
};

/**
 * Having a `discount`, this kind shows neither a balance nor movements in the responses.
 */
const family: CardKind = {
  id: 3,
  code: 'FAMILIA',
  name: 'Familia / Family',
  description: 'Descuento Familia / Family discount',
  help: numberHelp,
  terms:
    'El descuento es personal y vale para las compras de tu familia. / The discount is personal, for what your family buys.',
  discount: 5,
};

const partnerPlan: CardKind = {
  id: 4,
  code: 'VEMOBP',
  name: 'VemoBP / VemoBP',
  description: 'Plan VemoBP / VemoBP Plan',
  help: numberHelp,
  isPartnerPlan: true,
};

/**
 * The cards below refer to these same objects, and the wallet requests compare kinds by identity.
 * A copy of a kind would no longer match.
 */
export const cardKinds = [purse, food, family, partnerPlan] as const;

/** A change of a card's balance. Payments have negative `cents`. */
export type Movement = { concept: BilingualText; cents: number; time: number };

/**
 * The number identifies a card on its own: changeCard and addMovement look for nothing else, so
 * two cards must not share one.
 */
export type WalletCard = {
  number: string;
  kind: CardKind;
  /** Needed to add the card to a wallet. */
  pin?: string;
  /** Id of the customer who has the card. */
  holder?: string;
  /** The latest first. They add up to the balance. */
  movements: readonly Movement[];
};

/**
 * `days` is the age of the movement; addMovement passes 0 for a change that happens now.
 */
const createMovement = (concept: BilingualText, cents: number, days: number): Movement => ({
  concept,
  cents,
  time: timeInDays(-days),
});

const shopPurchaseText: BilingualText = 'Compra en tienda / Purchase at a shop';
const topUpText: BilingualText = 'Recarga / Top-up';

/** All wallet cards. Those without a holder can still be added to a wallet. */
export const walletCards = createResettableState((): readonly WalletCard[] => [
  {
    number: '2810004100013',
    kind: purse,
    pin: '1234',
    holder: '1000',
    movements: [createMovement(shopPurchaseText, -550, 4), createMovement(topUpText, 3000, 20)],
  },
  {
    number: '2810004100020',
    kind: purse,
    pin: '1234',
    holder: '1001',
    movements: [
      createMovement(shopPurchaseText, -1235, 2),
      createMovement('Devolución / Refund', 350, 6),
      createMovement(shopPurchaseText, -2790, 9),
      createMovement(topUpText, 5000, 15),
      createMovement(shopPurchaseText, -1480, 31),
      createMovement(topUpText, 2500, 40),
    ],
  },
  { number: '2810004100037', kind: purse, pin: '1234', holder: '1001', movements: [] },
  {
    number: '2820004100012',
    kind: food,
    pin: '1234',
    holder: '1001',
    movements: [createMovement(shopPurchaseText, -3120, 3), createMovement('Ayuda mensual / Monthly aid', 12000, 12)],
  },
  { number: '2830004100011', kind: family, holder: '1001', movements: [] },
  {
    number: '7056904100010016',
    kind: partnerPlan,
    holder: '1001',
    movements: [createMovement('Repostaje / Fuel', 184, 5), createMovement('Repostaje / Fuel', 212, 19)],
  },
  {
    number: '7056904100010024',
    kind: partnerPlan,
    holder: '1002',
    movements: [createMovement('Repostaje / Fuel', 96, 8)],
  },

  { number: '2810004100044', kind: purse, pin: '1234', movements: [createMovement(topUpText, 2000, 1)] },
  {
    number: '2820004100029',
    kind: food,
    pin: '1234',
    movements: [createMovement('Ayuda mensual / Monthly aid', 6000, 12)],
  },
  { number: '2830004100028', kind: family, movements: [] },
  { number: '7056904100010032', kind: partnerPlan, movements: [createMovement('Repostaje / Fuel', 145, 7)] },
]);

/**
 * Returns cards of all kinds, including discount and partner plan cards, in the order of the
 * state. Callers that need fewer must filter.
 */
export const getWalletCards = ({ id }: Pick<Customer, 'id'>): readonly WalletCard[] =>
  walletCards.now.filter(({ holder }) => holder === id);

/**
 * Makes a new list and a new object for the changed card. An unknown number changes nothing and
 * gives no error.
 */
export const changeCard = (number: string, changes: Partial<WalletCard>): void => {
  // The merge is shallow: given `movements` replace the whole list, so a caller has to include the
  // old ones. `kind` stays the same object, which comparisons by identity need.
  walletCards.now = walletCards.now.map((card) => (card.number === number ? { ...card, ...changes } : card));
};

/**
 * The sum is in whole cents, which avoids rounding errors. The purse of customer 1000 has 3000 -
 * 550 = 2450 cents; a card without movements has 0.
 */
export const getBalance = ({ movements }: WalletCard): number => movements.reduce((sum, { cents }) => sum + cents, 0);

/** Adds cents to the balance of a card, or subtracts them if negative. */
export function addMovement(number: string, concept: BilingualText, cents: number): void {
  // A number that no card has is ignored.
  const card = walletCards.now.find((card) => card.number === number);
  // Put in front because movements run from the latest to the oldest, which is also the order in
  // the card's history.
  if (card) changeCard(number, { movements: [createMovement(concept, cents, 0), ...card.movements] });
}

/**
 * The top two levels of the menu in one list, so that a restriction can name a category or one of
 * its direct children.
 */
const categories = menu.flatMap((category) => [category, ...category.children]);

/**
 * An article is barred if the barred category is anywhere in its group's path, so subcategories
 * are barred as well. With a food card, an article in a group below 'Cerveza y vino' can't be paid
 * for.
 */
export function canPayFor({ kind }: WalletCard, { group }: Pick<Article, 'group'>): boolean {
  // Stays undefined for a kind without a restriction, and also if no category has that name. In
  // both cases the card can pay for everything, so renaming the category in the menu would
  // silently lift the restriction.
  const barred = categories.find(({ name }) => name === kind.restriction?.category);
  return !barred || !group.path.includes(barred.id);
}

/** Formats cents as in the wallet responses: "12.50". */
export const formatDecimalEuros = (cents: number): string => (cents / 100).toFixed(2);

/**
 * Missing optional fields become false here, since the comparisons give booleans. The image is
 * found by the kind's code, so a new kind needs a picture with that name.
 */
export const toCardType = (kind: CardKind, language: Language, origin: string): WalletCardType => ({
  id: kind.id,
  code: kind.code,
  name: pickTranslation(kind.name, language),
  description: pickTranslation(kind.description, language),
  image: `${origin}/media/cards/${kind.code}.png`,
  is_vemobp: kind.isPartnerPlan === true,
  is_discount: kind.discount !== undefined,
  pin_required: kind.hasPin === true,
  accept_terms_required: kind.terms !== undefined,
  legal_text: kind.terms ? pickTranslation(kind.terms, language) : '',
  help_text: pickTranslation(kind.help, language),
  help_banner: `${origin}/media/cards/help.png`,
  show_movements: kind.discount === undefined,
});

/**
 * Discount cards leave out the balance and set `show_balance` to false. For the others it is text
 * with two decimals: 2450 cents become "24.50".
 */
export const toUserCard = (card: WalletCard, language: Language, origin: string): WalletUserCard => ({
  number: card.number,
  card_type: toCardType(card.kind, language, origin),
  balance_amount: card.kind.discount === undefined ? formatDecimalEuros(getBalance(card)) : '',
  show_balance: card.kind.discount === undefined,
  status_label: language === 'en' ? 'Active' : 'Activa',
  has_restrict: card.kind.restriction !== undefined,
  qr_filename: `${card.number}.png`,
});

/**
 * `index` is the place in the card's list, so the id isn't lasting: the latest movement has id 1,
 * and a new one shifts the rest. The amount goes to one of two fields without its sign: -550 cents
 * give an output of "5.50" and an input of "0". The time zone is fixed, so the text doesn't depend
 * on where the sandbox runs.
 */
export const toTransaction = (
  { concept, cents, time }: Movement,
  index: number,
  language: Language,
): WalletTransaction => ({
  id: String(index + 1),
  concept: pickTranslation(concept, language),
  datetime: new Date(time).toLocaleString('es-ES', {
    dateStyle: 'short',
    timeStyle: 'short',
    timeZone: 'Atlantic/Canary',
  }),
  input_amount: cents > 0 ? formatDecimalEuros(cents) : '0',
  output_amount: cents < 0 ? formatDecimalEuros(-cents) : '0',
});
