import { isChecked, isValidEmail, isValidName, isValidString } from '../validators';
import { type FieldValue, errorsOf, isChosen, textOf, trimmed } from './errorsOf';
import { isPhone } from './phones';

type Contact = {
  name?: FieldValue;
  surname?: FieldValue;
  email?: FieldValue;
  phone?: FieldValue;
  /** The reason for writing, and the one that explains it further. */
  option?: FieldValue;
  option2?: FieldValue;
  message?: FieldValue;
  checkBoxTerms?: boolean;
  /** A logged-in customer has accepted the terms already. */
  accessToken?: string | null;
};
type Subscription = { optionDaySelected?: FieldValue; optionSubscribeSelect?: FieldValue };

/** Online purchases: this reason alone is divided into further ones. */
export const hasFurtherReasons = (option: FieldValue): boolean => textOf(option) === '1';

export const formContact = (form: Contact) =>
  errorsOf(
    ['name', isValidName(trimmed(form.name)), 'register.error.invalidName'],
    ['surname', isValidName(trimmed(form.surname)), 'register.error.invalidSurname'],
    ['email', isValidEmail(trimmed(form.email)), 'login.error.invalidEmailFormat'],
    ['phone', isPhone(form.phone), 'register.error.invalidPhone'],
    ['option', isChosen(form.option), 'contact.error.noOptionSelected'],
    ['option2', !hasFurtherReasons(form.option) || textOf(form.option2) !== '', 'contact.error.noOptionSelected'],
    ['message', isValidString(textOf(form.message)), 'contact.error.invalidMessage'],
    [
      'checkBoxTerms',
      Boolean(form.accessToken) || isChecked(form.checkBoxTerms),
      'register.error.noCheckBoxTermsChecked',
    ],
  );

export const formWishListCreate = (listName: FieldValue) =>
  errorsOf(['listName', isValidName(trimmed(listName)), 'lists.error.invalidListName']);

export const formWishListShare = (emailToShare: FieldValue) =>
  errorsOf(['emailToShare', isValidEmail(trimmed(emailToShare)), 'login.error.invalidEmailFormat']);

/** The pickers' first rows, "0", only say what to choose. */
const isRow = (value: FieldValue) => isChosen(value) && value !== '0';

export const formWishListSubscribe = ({ optionDaySelected, optionSubscribeSelect }: Subscription) =>
  errorsOf(
    ['optionDaySelected', isRow(optionDaySelected), 'lists.error.selectDay'],
    ['optionSubscribeSelect', isRow(optionSubscribeSelect), 'lists.error.selectTheFrequency'],
  );
