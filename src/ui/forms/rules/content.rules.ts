import { isChecked, isValidEmail, isValidName, isValidPhone, isValidString } from '../validators';
import { type Typed, errorsOf, isChosen, textOf, trimmed } from './errorsOf';

type Contact = {
  name?: Typed;
  surname?: Typed;
  email?: Typed;
  phone?: Typed;
  /** The reason for writing, and the one that explains it further. */
  option?: Typed;
  option2?: Typed;
  message?: Typed;
  checkBoxTerms?: boolean;
  /** A logged-in customer has accepted the terms already. */
  accessToken?: string | null;
};
type Subscription = { optionDaySelected?: Typed; optionSubscribeSelect?: Typed };

/** Online purchases: this reason alone is divided into further ones. */
export const hasFurtherReasons = (option: Typed): boolean => textOf(option) === '1';

export const formContact = (form: Contact) =>
  errorsOf(
    ['name', isValidName(trimmed(form.name)), 'register.error.invalidName'],
    ['surname', isValidName(trimmed(form.surname)), 'register.error.invalidSurname'],
    ['email', isValidEmail(trimmed(form.email)), 'login.error.invalidEmailFormat'],
    ['phone', isValidPhone(trimmed(form.phone)), 'register.error.invalidPhone'],
    ['option', isChosen(form.option), 'contact.error.noOptionSelected'],
    ['option2', !hasFurtherReasons(form.option) || textOf(form.option2) !== '', 'contact.error.noOptionSelected'],
    ['message', isValidString(textOf(form.message)), 'contact.error.invalidMessage'],
    [
      'checkBoxTerms',
      Boolean(form.accessToken) || isChecked(form.checkBoxTerms),
      'register.error.noCheckBoxTermsChecked',
    ],
  );

export const formWishListCreate = (listName: Typed) =>
  errorsOf(['listName', isValidName(trimmed(listName)), 'lists.error.invalidListName']);

export const formWishListShare = (emailToShare: Typed) =>
  errorsOf(['emailToShare', isValidEmail(trimmed(emailToShare)), 'login.error.invalidEmailFormat']);

/** The pickers' first rows, "0", only say what to choose. */
const isRow = (value: Typed) => isChosen(value) && value !== '0';

export const formWishListSubscribe = ({ optionDaySelected, optionSubscribeSelect }: Subscription) =>
  errorsOf(
    ['optionDaySelected', isRow(optionDaySelected), 'lists.error.selectDay'],
    ['optionSubscribeSelect', isRow(optionSubscribeSelect), 'lists.error.selectTheFrequency'],
  );
