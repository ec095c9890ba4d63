/*
 * Answers the contact form. The body is described with the checks of the contract, and the handler
 * then tests what types cannot express, using the options that the configuration offers. It stores
 * nothing and only replies with code '0' or a refusal.
 */
import { translator } from './configuration/texts';
import { getContentConfig } from './configuration/content';
import { number, record, text } from './contract';
import { operation, refused } from './operation';

const isAmong = (known: readonly { value: string }[], value: string) => known.some((option) => option.value === value);

export const contactOperations = [
  // The app sends the anonymous token, even for customers. `accept_politics` is 2 for customers, and 1 for guests who
  // accept the privacy policy.
  operation(
    'POST',
    'customer/contact',
    {
      token: 'anonymous',
      body: {
        contactRequest: record({
          firstname: text,
          lastname: text,
          email: text,
          telephone: text,
          incidence: text,
          reason: text,
          message: text,
          accept_politics: number,
        }),
      },
    },
    ({ body: { contactRequest: sent }, language }) => {
      const translate = translator(language);
      // The option values are equal in both languages, so the language of the request does not
      // affect what is accepted.
      const options = getContentConfig(translate).contact_info;
      const isWhole = sent.firstname.trim() && sent.lastname.trim() && sent.email.includes('@') && sent.message;
      const isOnline = sent.incidence === '1';
      // An online purchase needs a listed reason, and other incidences need an empty one: '1' with
      // '2' passes, '2' with '' passes, '2' with '1' is refused.
      const hasReason =
        isAmong(options.incidence_options, sent.incidence) &&
        (isOnline ? isAmong(options.reason_options, sent.reason) : sent.reason === '');
      if (!isWhole || !hasReason || ![1, 2].includes(sent.accept_politics)) {
        return refused({ code: '-1', message: translate('Falta algún dato.', 'Something is missing.') });
      }
      return { code: '0', message: '' };
    },
  ),
];
