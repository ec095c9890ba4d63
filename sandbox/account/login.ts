import { COOL_DOWN, isRightCode, newSecret, resendCode, send, sendCode } from '../codes';
import { type Language, speak } from '../configuration/texts';
import { ContractError, nullable, oneOf, optional, record, text, type Check } from '../contract';
import { type Customer, customerWith, customers } from '../customers';
import { operation, refused } from '../operation';
import { resettable } from '../state';

export const deviceInfo = record({ os: oneOf('android', 'ios'), model: text, phone: text });

/** Id of a one-time code. The app sends an empty string if it has none. */
export const codeId: Check<string | undefined> = (value, place) =>
  value === '' ? undefined : optional(text)(value, place);

const wrongLogin = (language: Language) =>
  refused({
    code: '-1',
    message: speak(language)(
      'El usuario o la contraseña no son correctos. Revísalos e inténtalo otra vez.',
      'The user or the password is not right. Check them and try again.',
    ),
  });

export const wrongCode = (language: Language) =>
  refused({
    code: '-1',
    message: speak(language)(
      'El código no es correcto o ya no vale. Míralo otra vez o pide uno nuevo.',
      'The code is not right or no longer valid. Check it, or ask for a new one.',
    ),
  });

const purposeOf = (customer: Customer) => `login ${customer.id}`;

/** Customer ids, by the one-time secret in the login link that was sent to them. */
const links = resettable(() => new Map<string, string>());

function sendLoginLink({ id, email }: Customer): void {
  const hash = newSecret();
  links.now.set(hash, id);
  const link = `https://www.velmarket.example/vmlogin/?hash=${hash}&user=${id}`;
  send('email', email, `Confirma tu correo y entra en la app: ${link}`);
}

/** Response that asks for the second step of the login, if there is one. */
function hurdle(customer: Customer, language: Language): Response | undefined {
  const say = speak(language);
  switch (customer.loginAsksFor) {
    case 'smsCode':
      return refused({ code: '-2', code_id: sendCode(purposeOf(customer), 'sms', customer.phone) });
    case 'emailCode':
      return refused({
        code: '-9',
        code_id: sendCode(purposeOf(customer), 'email', customer.email),
        message: say(
          'Es la primera vez que entras desde este móvil. Te hemos enviado un código por correo.',
          'This is your first login on this phone. We have sent you a code by e-mail.',
        ),
      });
    case 'confirmation':
      return refused({
        code: '-3',
        message: say(
          'Todavía no has confirmado tu correo. ¿Te enviamos otra vez el enlace?',
          'You have not confirmed your e-mail yet. Shall we send you the link again?',
        ),
      });
    default:
      return undefined;
  }
}

/** Response to a successful login. It contains a warning if the account and the app have different postcodes. */
function loggedIn({ token, extraInfo }: Customer, language: Language, postcode = '') {
  const { buying_for_postcode: own } = extraInfo;
  if (postcode === '' || own === '' || own === postcode) return { code: '0', message: '', token };
  const message = speak(language)(
    `Tu cuenta compra para el ${own} y en la app has elegido el ${postcode}.`,
    `Your account buys for ${own}, and in the app you have chosen ${postcode}.`,
  );
  return { code: '-4', message, token };
}

const codeLogin = {
  token: 'anonymous',
  body: {
    customerLoginCodeRequest: record({
      code: optional(text),
      code_id: codeId,
      phone_country: text,
      username: text,
      phone: text,
      deviceInfo,
    }),
  },
} as const;

/** Percent-encoded string, or null if it is empty. Only the password recovery sends this format. */
const encoded: Check<string> = (value, place) => {
  const sent = nullable(text)(value, place) ?? '';
  try {
    return decodeURIComponent(sent);
  } catch {
    throw new ContractError(`${place} is not percent-encoded`);
  }
};

/** Number of password recoveries, by customer id. */
const recoveries = resettable(() => new Map<string, number>());
const RECOVERIES = 3;

export const login = [
  operation(
    'POST',
    'customer/check',
    {
      token: 'anonymous',
      body: { checkCustomerRequest: record({ phone_country: text, email: text, phone: text }) },
    },
    ({ body }) => {
      const { email, phone, phone_country: country } = body.checkCustomerRequest;
      const customer = customerWith({ email, phone, country });
      if (!customer) return refused({ code: '-1', error: 'invalidUsername' }, 402);
      return {
        code: '0',
        email: customer.email,
        phone: customer.phone,
        security_info: {
          security_info_validated_phone: customer.isPhoneValidated,
          security_info_finger_print_active: false,
        },
      };
    },
  ),

  operation(
    'POST',
    'customer/login',
    {
      token: 'anonymous',
      query: { postcode: optional(text), shop: text },
      body: {
        customerLoginRequest: record({ username: text, phone_country: text, phone: text, password: text, deviceInfo }),
      },
    },
    ({ body, query, language }) => {
      const { username: email, phone, phone_country: country, password } = body.customerLoginRequest;
      const customer = customerWith({ email, phone, country });
      if (customer?.password !== password) return wrongLogin(language);
      return hurdle(customer, language) ?? loggedIn(customer, language, query.postcode);
    },
  ),

  // Without a code in the request, it sends one.
  operation('POST', 'customer/login/sms', codeLogin, ({ body, language }) => {
    const { username: email, phone, phone_country: country, code, code_id: id } = body.customerLoginCodeRequest;
    const customer = customerWith({ email, phone, country });
    if (!customer?.isPhoneValidated) return wrongLogin(language);
    if (code === undefined) {
      return refused({ code: '-2', code_id: sendCode(purposeOf(customer), 'sms', customer.phone) });
    }
    return isRightCode(purposeOf(customer), id, code) ? loggedIn(customer, language) : wrongCode(language);
  }),

  operation('POST', 'customer/login/email', codeLogin, ({ body, language }) => {
    const { username: email, phone, phone_country: country, code, code_id: id } = body.customerLoginCodeRequest;
    const customer = customerWith({ email, phone, country });
    if (!customer || !isRightCode(purposeOf(customer), id, code)) return wrongCode(language);
    // The device is known from now on.
    if (customer.loginAsksFor === 'emailCode') customer.loginAsksFor = undefined;
    return loggedIn(customer, language);
  }),

  operation(
    'POST',
    'customer/login/token',
    { token: 'anonymous', body: { customerLoginTokenRequest: record({ hash: text, user: text, deviceInfo }) } },
    ({ body, language }) => {
      const { hash, user } = body.customerLoginTokenRequest;
      const customer = customers.now.find(({ id }) => id === user && links.now.get(hash) === id);
      if (!customer) return wrongCode(language);
      links.now.delete(hash);
      if (customer.loginAsksFor === 'confirmation') customer.loginAsksFor = undefined;
      return loggedIn(customer, language);
    },
  ),

  operation(
    'POST',
    'customer/login/resendemail',
    { token: 'anonymous', versioned: false, body: { customerEmailRequest: record({ email: text, phone: text }) } },
    ({ body }) => {
      const { email, phone } = body.customerEmailRequest;
      const customer = customerWith({ email, phone, country: 'ES' });
      if (customer) sendLoginLink(customer);
      return { code: '0', message: '' };
    },
  ),

  operation('POST', 'customer/code/resend/:codeId', { token: 'anonymous' }, ({ params, language }) => {
    const say = speak(language);
    switch (resendCode(params.codeId)) {
      case 'sent':
        return {
          message: say('Te hemos enviado un código nuevo.', 'We have sent you a new code.'),
          cool_down: COOL_DOWN,
        };
      case 'too early':
        return refused({
          code: '-1',
          message: say('Espera un momento antes de pedir otro.', 'Wait a moment before you ask for another one.'),
        });
      case 'unknown':
        return wrongCode(language);
    }
  }),

  operation(
    'POST',
    'customer/recoverpassword',
    {
      token: 'anonymous',
      body: {
        customerLoginCodeRequest: record({ email: encoded, phone: encoded, phone_country: text, deviceInfo }),
      },
    },
    ({ body, language }) => {
      const { email, phone, phone_country: country } = body.customerLoginCodeRequest;
      const customer = customerWith({ email, phone, country });
      if (!customer) {
        return refused({
          code: '-1',
          message: speak(language)('No conocemos a nadie con esos datos.', 'We know nobody with these details.'),
        });
      }
      const count = (recoveries.now.get(customer.id) ?? 0) + 1;
      recoveries.now.set(customer.id, count);
      if (count > RECOVERIES) return refused({ code: '-1', error: 'passwordAlreadyRequested' }, 403);
      return { code: '-9', code_id: sendCode(purposeOf(customer), 'email', customer.email) };
    },
  ),
];
