import { isChecked, isValidEmail, isValidName, isValidString } from '../validators';
import { type FieldValue, errorsOf, isChosen, textOf, trimmed } from './errorsOf';
import { isPhone } from './phones';

type Contact = {
  name?: FieldValue;
  surname?: FieldValue;
  email?: FieldValue;
  phone?: FieldValue;
  /** Reason for contacting the company, and its subcategory. */
  option?: FieldValue;
  option2?: FieldValue;
  message?: FieldValue;
  checkBoxTerms?: boolean;
  /** Logged-in customers have already accepted the terms. */
  accessToken?: string | null;
};
type Subscription = { optionDaySelected?: FieldValue; optionSubscribeSelect?: FieldValue };

/** Only the reason "1", online purchases, has subcategories. */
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

/** The first row of these pickers, "0", is a placeholder. */
const isRow = (value: FieldValue) => isChosen(value) && value !== '0';

export const formWishListSubscribe = ({ optionDaySelected, optionSubscribeSelect }: Subscription) =>
  errorsOf(
    ['optionDaySelected', isRow(optionDaySelected), 'lists.error.selectDay'],
    ['optionSubscribeSelect', isRow(optionSubscribeSelect), 'lists.error.selectTheFrequency'],
  );
