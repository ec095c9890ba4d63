import { send } from '../codes';
import { speak } from '../configuration/texts';
import { record, text } from '../contract';
import { customerWith } from '../customers';
import { operation, refused } from '../operation';

export const sponsorship = [
  // Inviting somebody again sends another e-mail.
  operation(
    'POST',
    'customer/sponsorship',
    { token: 'customer', body: { sponsorshipRequest: record({ name: text, email: text, message: text }) } },
    ({ customer, body: { sponsorshipRequest: friend }, language }) => {
      const say = speak(language);
      const name = friend.name.trim();
      const email = friend.email.trim();
      if (!name || !email.includes('@') || !friend.message) {
        return refused({ code: '-1', message: say('Falta algún dato.', 'Something is missing.') });
      }
      if (customerWith({ email, phone: '', country: '' })) {
        return refused({ code: '-1', message: say(`${name} ya compra aquí.`, `${name} shops here already.`) });
      }
      send('email', email, `${customer.firstname} te invita a Velmarket: «${friend.message}»`);
      return {
        code: '0',
        message: say(
          `Hemos invitado a ${name}. Con su primera compra, los dos os lleváis un cupón de 5 €.`,
          `We have invited ${name}. With their first purchase, each of you gets a coupon of 5 €.`,
        ),
      };
    },
  ),
];
