import { isRightCode, sendCode } from '../codes';
import { speak } from '../configuration/texts';
import { flag, nullable, record, text } from '../contract';
import { wrongCode } from './login';
import { operation, refused } from '../operation';

export const security = [
  operation('GET', 'customer/security/info', { token: 'anonymous' }, ({ language }) => {
    const say = speak(language);
    return {
      security_config: {
        label_remember_active_session: say('Recordarme en este móvil', 'Remember me on this phone'),
        message_remember_active_session: say(
          'La próxima vez solo te pediremos la contraseña.',
          'Next time we only ask for your password.',
        ),
        label_finger_print_active: say('Entrar con huella o cara', 'Log in with finger or face'),
        message_finger_print_active: say(
          'También para confirmar tus compras con una tarjeta guardada.',
          'To confirm purchases with a saved card, too.',
        ),
        label_two_step_verification: say('Verificación en dos pasos', 'Two-step verification'),
        message_two_step_verification: say(
          'Después de la contraseña te enviaremos un código por SMS.',
          'After your password we send you a code by SMS.',
        ),
      },
    };
  }),

  operation('GET', 'customer/security', { token: 'customer' }, ({ customer }) => ({
    two_step_verification: customer.loginAsksFor === 'smsCode',
  })),

  // All changes need the password. Switching two-step verification also needs an SMS code.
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
      const say = speak(language);
      if (change.password !== customer.password) {
        const isWrong = change.password !== '';
        return refused({
          code: '-3',
          message: isWrong ? say('La contraseña no es correcta.', 'The password is not right.') : '',
        });
      }
      if (change.two_step_verification !== (customer.loginAsksFor === 'smsCode')) {
        const purpose = `security ${customer.id}`;
        if (!change.code) return refused({ code: '-2', code_id: sendCode(purpose, 'sms', customer.phone) });
        if (!isRightCode(purpose, change.code_id ?? undefined, change.code)) return wrongCode(language);
        customer.loginAsksFor = change.two_step_verification ? 'smsCode' : undefined;
      }
      return {
        code: '0',
        message: say('Hemos guardado tus ajustes de seguridad.', 'We have saved your security settings.'),
      };
    },
  ),
];
