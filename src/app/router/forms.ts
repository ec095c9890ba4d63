import type { RouterParams } from './scene';
import type { LeafSceneKey, ParamsOf } from './scenes';

type Form<Param = string> = {
  /** First step of the form, if this scene is a later one. */
  firstStep?: LeafSceneKey;
  /** Parameter that says what the form is about. If it differs, the new form replaces the open one. */
  about?: Param;
  /** True if the new form always replaces the open one, because the caller has already reset its state. */
  restarts?: true;
};

const loginStep = { firstStep: 'login' } as const;

/**
 * Scenes in which customers type or choose something. Each form can be open only once, because the Redux store has room
 * for one. Opening it again returns to the open form, with everything typed.
 */
const forms: { readonly [Key in LeafSceneKey]?: Form<keyof ParamsOf<Key>> } = {
  login: {},
  loginPassword: loginStep,
  register: loginStep,
  rememberPassword: loginStep,
  rememberPasswordMessage: loginStep,
  codePin: { ...loginStep, about: 'codeId' },

  accessData: {},
  address: {},
  addressRegister: { firstStep: 'address' },
  myAccountDeleteAccount: {},
  myAccountSecurity: {},
  notifications: {},

  checkout: { restarts: true },
  myAccountWalletAssignCardForm: { about: 'cardProps' },
  paymentData: {},
  postalCode: { about: 'onlySelectDeliveryZoneEnd' },
  replacementCriteria: {},
  scheduleReservation: {},

  rating: { about: 'idRating' },
  ratingHomeService: { about: 'purchase' },
  requestInvoice: { about: 'purchaseId' },
  requestInvoiceForm: { firstStep: 'requestInvoice', about: 'purchaseId' },

  myAccountCouponsAddCouponData: {},
  myAccountGiftCardAdd: {},
  myAccountVemoBPCardAdd: { about: 'numberVemoBP' },
  myAccountWalletAddCardData: {},

  anniversary: {},
  anniversaryOtherRasca: { firstStep: 'anniversary' },
  anniversaryTerms: { firstStep: 'anniversary' },
  blackFriday: {},
  registerCoderForRaffle: { about: 'code' },

  contact: {},
  fastPassReservation: {},
  job: {},
  listSelect: { about: 'itemType' },
  listShare: {},
};

const findForm = (scene: string): Form | undefined => (forms as Partial<Record<string, Form>>)[scene];

/** Returns the first step of the form that a scene belongs to, or `undefined` if it belongs to none. */
export const getFirstStep = (scene: string): string | undefined => {
  const form = findForm(scene);
  return form && (form.firstStep ?? scene);
};

/** The same id can be a number or a string. */
const toComparable = (value: unknown) =>
  JSON.stringify(value, (_, part) => (typeof part === 'number' ? String(part) : part));

/**
 * Returns true if the form that would open is about the same thing as the open one. A push message without the parameter
 * is about whatever is open.
 */
export function isSameForm(scene: string, open: { params?: object }, { type, ...params }: RouterParams): boolean {
  const { about, restarts } = findForm(scene) ?? {};
  if (restarts || !about) return !restarts;
  const [before, after]: Partial<Record<string, unknown>>[] = [{ ...open.params }, params];
  const isUnknown = type === 'interrupt' && after?.[about] === undefined;
  return isUnknown || toComparable(before?.[about]) === toComparable(after?.[about]);
}
