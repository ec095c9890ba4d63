/*
 * Serves the texts of the app's security settings and lets a customer read and switch two-step
 * verification. That setting has no field of its own: it is on exactly when the customer's
 * `loginAsksFor` is `smsCode`, the same value that makes a password login ask for a code. A change
 * therefore takes effect at the next password login.
 */
import { checkCode, sendCode } from '../codes';
import { translator } from '../configuration/texts';
import { flag, nullable, record, text } from '../contract';
import { createWrongCodeError } from './login';
import { operation, refused } from '../operation';

export const securityOperations = [
  operation('GET', 'customer/security/info', { token: 'anonymous' }, ({ language }) => {
    const translate = translator(language);
    return {
      security_config: {
        label_remember_active_session: translate('Recordarme en este móvil', 'Remember me on this phone'),
        message_remember_active_session: translate(
          'La próxima vez solo te pediremos la contraseña.',
          'Next time we only ask for your password.',
        ),
        label_finger_print_active: translate('Entrar con huella o cara', 'Log in with finger or face'),
        message_finger_print_active: translate(
          'También para confirmar tus compras con una tarjeta guardada.',
          'To confirm purchases with a saved card, too.',
        ),
        label_two_step_verification: translate('Verificación en dos pasos', 'Two-step verification'),
        message_two_step_verification: translate(
          'Después de la contraseña te enviaremos un código por SMS.',
          'After your password we send you a code by SMS.',
        ),
      },
    };
  }),

  operation('GET', 'customer/security', { token: 'customer' }, ({ customer }) => ({
    two_step_verification: customer.loginAsksFor === 'smsCode',
  })),

  // All changes need the password. Turning two-step verification on or off also needs an SMS code.
  operation(
    'PUT',
    'customer/security',
    {
      token: 'customer',
      body: {
        customerSecurity: record({
          code: nullable(text),
          code_id: nullable(text),
          finger_print_active: flag,
          two_step_verification: flag,
          remember_active_session: flag,
          password: text,
        }),
      },
    },
    ({ customer, body: { customerSecurity: change }, language }) => {
      const translate = translator(language);
      if (change.password !== customer.password) {
        // An empty password is refused too, but with an empty message, since no wrong password was
        // entered.
        const isWrong = change.password !== '';
        return refused({
          code: '-3',
          message: isWrong ? translate('La contraseña no es correcta.', 'The password is not right.') : '',
        });
      }
      // Only a real change needs a code. If `loginAsksFor` is `emailCode` and the request says
      // false, this compares false with false, so that step is kept.
      if (change.two_step_verification !== (customer.loginAsksFor === 'smsCode')) {
        const purpose = `security ${customer.id}`;
        // Null and an empty string both count as no code. The password was checked above, so no
        // SMS goes out without it.
        if (!change.code) return refused({ code: '-2', code_id: sendCode(purpose, 'sms', customer.phone) });
        // The schema allows null for the id, while `checkCode` gets undefined if there is none.
        if (!checkCode(purpose, change.code_id ?? undefined, change.code)) return createWrongCodeError(language);
        customer.loginAsksFor = change.two_step_verification ? 'smsCode' : undefined;
      }
      return {
        code: '0',
        message: translate('Hemos guardado tus ajustes de seguridad.', 'We have saved your security settings.'),
      };
    },
  ),
];
