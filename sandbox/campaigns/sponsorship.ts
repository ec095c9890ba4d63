import { sendMessage } from '../codes';
import { translator } from '../configuration/texts';
import { record, text } from '../contract';
import { findCustomer } from '../customers';
import { operation, refused } from '../operation';

export const sponsorshipOperations = [
  // Inviting somebody again sends another e-mail.
  operation(
    'POST',
    'customer/sponsorship',
    { token: 'customer', body: { sponsorshipRequest: record({ name: text, email: text, message: text }) } },
    ({ customer, body: { sponsorshipRequest: friend }, language }) => {
      const translate = translator(language);
      const name = friend.name.trim();
      const email = friend.email.trim();
      if (!name || !email.includes('@') || !friend.message) {
        return refused({ code: '-1', message: translate('Falta algún dato.', 'Something is missing.') });
      }
      if (findCustomer({ email, phone: '', country: '' })) {
        return refused({ code: '-1', message: translate(`${name} ya compra aquí.`, `${name} shops here already.`) });
      }
      sendMessage('email', email, `${customer.firstname} te invita a Velmarket: «${friend.message}»`);
      return {
        code: '0',
        message: translate(
          `Hemos invitado a ${name}. Con su primera compra, los dos os lleváis un cupón de 5 €.`,
          `We have invited ${name}. With their first purchase, each of you gets a coupon of 5 €.`,
        ),
      };
    },
  ),
];
