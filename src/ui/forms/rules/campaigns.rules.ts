import type { FormError } from '../formError';
import { isChecked, isValidDni, isValidEmail, isValidName, isValidString } from '../validators';
import { type FieldValue, collectErrors, isChosen, toText, toTrimmedText } from './collectErrors';
import { hasPhoneLength } from './phones';

type Participant = {
  dni?: FieldValue;
  phone?: FieldValue;
  idIslandSelect?: FieldValue;
  acceptAnniversary2020?: boolean;
};
type Invitation = { name?: FieldValue; email?: FieldValue; message?: FieldValue; checkBoxTerms?: boolean };
type ShopSearch = { idIslandSelect?: FieldValue; idCitySelect?: FieldValue };

/** Validates the code of a scratch card. */
export const formAnniversaryRasca = ({ anniversaryRascaCode }: { anniversaryRascaCode?: FieldValue }) =>
  collectErrors([
    'anniversaryRascaCode',
    isValidString(toText(anniversaryRascaCode)),
    'anniversary.error.ErrorAnniversaryRascaCode',
  ]);

/** Validates the personal data for the anniversary campaign. */
export const formAnniversaryTerns = ({ dni, phone, idIslandSelect, acceptAnniversary2020 }: Participant) =>
  collectErrors(
    ['dni', isValidDni(toTrimmedText(dni)), 'register.error.invalidDni'],
    ['phone', hasPhoneLength(phone), 'register.error.invalidPhone'],
    ['idIslandSelect', isChosen(idIslandSelect), 'shop.error.noIslandSelected'],
    ['acceptAnniversary2020', isChecked(acceptAnniversary2020), 'anniversary.error.acceptAnniversaryConditions'],
  );

/** Validates the invitation of a friend. */
export const formSponsored = ({ name, email, message, checkBoxTerms }: Invitation) =>
  collectErrors(
    ['name', isValidName(toTrimmedText(name)), 'register.error.invalidName'],
    ['email', isValidEmail(toTrimmedText(email)), 'login.error.invalidEmailFormat'],
    ['message', isValidString(toText(message)), 'contact.error.invalidMessage'],
    ['checkBoxTerms', isChecked(checkBoxTerms), 'register.error.noCheckBoxTermsChecked'],
  );

/** Validates the shop search of the seasonal sale. Returns an empty string if there are no errors. */
export const formBlackFriday = ({ idIslandSelect, idCitySelect }: ShopSearch): FormError[] | '' =>
  collectErrors(
    ['idIslandSelect', isValidString(toTrimmedText(idIslandSelect)), 'shop.error.noIslandSelected'],
    ['idCitySelect', isChosen(idCitySelect), 'shop.error.noLocation'],
  ) ?? '';
