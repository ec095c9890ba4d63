import type { RouterParams } from './scene';
import type { LeafSceneKey, ParamsOf } from './scenes';

type Form<Param = string> = {
  /** First step of the form, if this scene is a later one. */
  firstStep?: LeafSceneKey;
  /** Parameter that defines what the form is about. If it differs, the new form replaces the open one. */
  about?: Param;
  /**
   * True if the form also exists without the parameter `about`. A push message without it then doesn't return to an open
   * form that has it.
   */
  isAboutOptional?: true;
  /** True if the new form always replaces the open one, because the caller has already reset its state. */
  restarts?: true;
  /** True if the form can be open several times: each copy keeps its own text, or all show the same. */
  repeats?: true;
};

const loginStep = { firstStep: 'login' } as const;

/**
 * Scenes in which customers type or choose something. Most forms can be open only once, because the Redux store has room
 * for one. Opening such a form again returns to the open one, with everything typed.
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
  registerCoderForRaffle: { about: 'code', isAboutOptional: true },

  contact: {},
  fastPassReservation: {},
  job: {},
  listSelect: { about: 'itemType' },
  listShare: {},

  cart: { repeats: true },
  listDetail: { repeats: true },
  pendingScratches: { repeats: true },
  productDetail: { repeats: true },
  productsLists: { repeats: true },
  recipesDetails: { repeats: true },
  search: { repeats: true },
  shop: { repeats: true },
  shopMap: { repeats: true },
  sponsored: { repeats: true },
};

const findForm = (scene: string): Form | undefined => (forms as Partial<Record<string, Form>>)[scene];

export const isForm = (scene: string): boolean => findForm(scene) !== undefined;

/**
 * Returns the first step of the form that a scene belongs to. Returns `undefined` if it belongs to none, or if the form
 * can be open several times.
 */
export const getFirstStep = (scene: string): string | undefined => {
  const form = findForm(scene);
  return form && !form.repeats ? (form.firstStep ?? scene) : undefined;
};

/** The same id can be a number or a string. */
const toComparable = (value: unknown) =>
  JSON.stringify(value, (_, part) => (typeof part === 'number' ? String(part) : part));

/**
 * Returns true if the form that would open is about the same thing as the open one. A push message without the parameter
 * is usually about whatever is open.
 */
export function isSameForm(scene: string, open: { params?: object }, { type, ...params }: RouterParams): boolean {
  const { about, isAboutOptional, restarts } = findForm(scene) ?? {};
  if (restarts || !about) return !restarts;
  const [before, after]: Partial<Record<string, unknown>>[] = [{ ...open.params }, params];
  const isUnknown = !isAboutOptional && type === 'interrupt' && after?.[about] === undefined;
  return isUnknown || toComparable(before?.[about]) === toComparable(after?.[about]);
}
