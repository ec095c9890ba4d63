import { isChecked, isValidEmail, isValidName, isValidString } from '../validators';
import { type FieldValue, collectErrors, isChosen, toText, toTrimmedText } from './collectErrors';
import { hasPhoneLength } from './phones';

type Contact = {
  name?: FieldValue;
  surname?: FieldValue;
  email?: FieldValue;
  phone?: FieldValue;
  /** Reason for contacting the company. `option2` is its subcategory. */
  option?: FieldValue;
  option2?: FieldValue;
  message?: FieldValue;
  checkBoxTerms?: boolean;
  /** If set, `checkBoxTerms` can be false: logged-in customers have already accepted the terms. */
  accessToken?: string | null;
};
type Subscription = { optionDaySelected?: FieldValue; optionSubscribeSelect?: FieldValue };

/** Only the reason "1", online purchases, has subcategories. */
export const hasSubcategories = (reason: FieldValue): boolean => toText(reason) === '1';

export const formContact = (form: Contact) =>
  collectErrors(
    ['name', isValidName(toTrimmedText(form.name)), 'register.error.invalidName'],
    ['surname', isValidName(toTrimmedText(form.surname)), 'register.error.invalidSurname'],
    ['email', isValidEmail(toTrimmedText(form.email)), 'login.error.invalidEmailFormat'],
    ['phone', hasPhoneLength(form.phone), 'register.error.invalidPhone'],
    ['option', isChosen(form.option), 'contact.error.noOptionSelected'],
    ['option2', !hasSubcategories(form.option) || toText(form.option2) !== '', 'contact.error.noOptionSelected'],
    ['message', isValidString(toText(form.message)), 'contact.error.invalidMessage'],
    [
      'checkBoxTerms',
      Boolean(form.accessToken) || isChecked(form.checkBoxTerms),
      'register.error.noCheckBoxTermsChecked',
    ],
  );

export const formWishListCreate = (listName: FieldValue) =>
  collectErrors(['listName', isValidName(toTrimmedText(listName)), 'lists.error.invalidListName']);

export const formWishListShare = (emailToShare: FieldValue) =>
  collectErrors(['emailToShare', isValidEmail(toTrimmedText(emailToShare)), 'login.error.invalidEmailFormat']);

/**
 * Like `isChosen`, but also false for "0": the placeholder in the pickers for the day and the frequency of reminders.
 */
const isOptionChosen = (value: FieldValue) => isChosen(value) && value !== '0';

export const formWishListSubscribe = ({ optionDaySelected, optionSubscribeSelect }: Subscription) =>
  collectErrors(
    ['optionDaySelected', isOptionChosen(optionDaySelected), 'lists.error.selectDay'],
    ['optionSubscribeSelect', isOptionChosen(optionSubscribeSelect), 'lists.error.selectTheFrequency'],
  );
