import { type PlainTextKey, strings } from '@/ui/texts';
import type { FormError } from '../formError';
import { isValidCardCVV, isValidCardExpirationDate, isValidCardNumber, isValidObject } from '../validators';
import { type AddressFields, checkAddressFields } from './addressChecks';
import { type FieldValue, collectErrors, isChosen, toText, toTrimmedText } from './collectErrors';
import { hasPhoneLength } from './phones';
import { type SlotKey, matchesSlot } from './slot';

/** Shipping method with its time slots. An empty string or `null` if it isn't available. */
type ShippingMethodSlots = { timeslots?: readonly SlotKey[] } | '' | null;

type ShippingStep = AddressFields & {
  shippingMethod?: string;
  shop?: FieldValue;
  pickupPointsSelect?: FieldValue;
  dataTaquillaSelect?: FieldValue;
  /** Id of the chosen address. "0" is a new address, which the customer types into the form. */
  addressSelected?: FieldValue;
  province?: FieldValue;
  scheduleDays?: SlotKey | '' | null;
  scheduleHours?: SlotKey | '' | null;
  delivery?: ShippingMethodSlots;
  pickup?: ShippingMethodSlots;
  pickupPoints?: ShippingMethodSlots;
  taquillas?: ShippingMethodSlots;
};

type CardFields = { cardNumber?: FieldValue; cardExpireDate?: FieldValue; cardCVV?: FieldValue };
/** `cardSelected` is the id of the chosen card. "0" is a new card, which the customer types into the form. */
type PaymentStep = CardFields & { cardSelected?: FieldValue };

const NEW_ENTRY = '0';

/** Returns the error if the day or the time slot is missing or isn't offered, otherwise `undefined`. */
function getMissingTimeError(
  { scheduleDays, scheduleHours }: ShippingStep,
  method?: ShippingMethodSlots,
): PlainTextKey | undefined {
  if (!isValidObject(scheduleDays)) return 'scheduleReservation.error.noSelectDay';
  if (!isValidObject(scheduleHours)) return 'scheduleReservation.error.noSelectHours';
  const slots = (method || {}).timeslots ?? [];
  return slots.some(matchesSlot(scheduleHours)) ? undefined : 'scheduleReservation.error.noSelectDay';
}

function validatePickup(form: ShippingStep, place: FieldValue, method?: ShippingMethodSlots): string | FormError[] {
  const missing = isChosen(place) ? getMissingTimeError(form, method) : 'checkout.error.selectShop';
  return missing ? strings(missing) : (collectErrors(checkAddressFields(form).phone) ?? '');
}

function validateLocker(form: ShippingStep): string {
  if (!hasPhoneLength(form.phone)) return strings('register.error.invalidPhone');
  const missing = isChosen(form.dataTaquillaSelect)
    ? getMissingTimeError(form, form.taquillas)
    : 'checkout.error.selectTaquilla';
  return missing ? strings(missing) : '';
}

function validateNewAddress(form: ShippingStep): FormError[] | null {
  const { name, surname, phone, address, floor, door, city, number, postalCode } = checkAddressFields(form);
  const province = ['province', isChosen(form.province), 'register.error.noProvinceSelected'] as const;
  return collectErrors(name, surname, phone, address, floor, door, city, number, postalCode, province);
}

/** Validates home delivery. Checks a new address only if a day and a time slot are chosen. */
function validateDelivery(form: ShippingStep): string | FormError[] {
  const missing = isChosen(form.addressSelected)
    ? getMissingTimeError(form, form.delivery)
    : 'checkout.error.selectAddress';
  if (missing) return strings(missing);
  return (toText(form.addressSelected) === NEW_ENTRY && validateNewAddress(form)) || '';
}

/** Returns one message for the whole form, a list of field errors, or an empty string without errors. */
export function formCheckoutStepOne(form: ShippingStep): string | FormError[] {
  switch (form.shippingMethod) {
    // No shipping method is available.
    case '':
      return strings('checkout.shippingNotAvailable');
    case 'pickup':
      return validatePickup(form, form.shop, form.pickup);
    case 'pickuppoint':
      return validatePickup(form, form.pickupPointsSelect, form.pickupPoints);
    case 'taquillas':
      return validateLocker(form);
    default:
      return validateDelivery(form);
  }
}

export const formNewCard = ({ cardNumber, cardExpireDate, cardCVV }: CardFields) =>
  collectErrors(
    ['cardNumber', isValidCardNumber(toTrimmedText(cardNumber), 16), 'checkout.error.invalidCardNumber'],
    ['cardExpireDate', isValidCardExpirationDate(toText(cardExpireDate)), 'checkout.error.invalidCardExpirationDate'],
    ['cardCVV', isValidCardCVV(toText(cardCVV)), 'checkout.error.invalidCardCVV'],
  );

/** Returns one message if no card is chosen, a list of field errors, or an empty string without errors. */
export const formCheckoutStepTwo = (form: PaymentStep): string | FormError[] =>
  formCheckoutStepTwoPaytpv(form) || (toText(form.cardSelected) === NEW_ENTRY && formNewCard(form)) || '';

/** Returns a message if no card is chosen, otherwise an empty string. */
export const formCheckoutStepTwoPaytpv = ({ cardSelected }: Pick<PaymentStep, 'cardSelected'>): string =>
  isChosen(cardSelected) ? '' : strings('checkout.error.selectCard');
