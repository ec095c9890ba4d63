/*
 * Logs customers in to the sandbox with a password, a one-time code or an e-mailed link, and sends
 * codes for a forgotten password. A password login finds the customer, checks the password, and
 * then either asks for a second step or returns the customer's token. The second step ends in a
 * separate request, so the two are connected only by shared state: the codes, the link secrets and
 * `loginAsksFor` on the customer. Other account operations reuse the wrong-code error and some
 * checks from here.
 */
import { COOL_DOWN_SECONDS, checkCode, newSecret, resendCode, sendMessage, sendCode } from '../codes';
import { type Language, translator } from '../configuration/texts';
import { ContractError, nullable, oneOf, optional, record, text, type Check } from '../contract';
import { type Customer, findCustomer, customers } from '../customers';
import { operation, refused } from '../operation';
import { createResettableState } from '../state';

export const deviceInfoSchema = record({ os: oneOf('android', 'ios'), model: text, phone: text });

/** Id of a one-time code. Login and registration leave it out or send an empty string if there is none. */
export const codeId: Check<string | undefined> = (value, path) =>
  value === '' ? undefined : optional(text)(value, path);

/**
 * An unknown customer, a wrong password and an SMS login with a phone that isn't validated all get
 * this same response, so it doesn't tell which of them happened.
 */
const createWrongLoginError = (language: Language) =>
  refused({
    code: '-1',
    message: translator(language)(
      'El usuario o la contraseña no son correctos. Revísalos e inténtalo otra vez.',
      'The user or the password is not right. Check them and try again.',
    ),
  });

export const createWrongCodeError = (language: Language) =>
  refused({
    code: '-1',
    message: translator(language)(
      'El código no es correcto o ya no vale. Míralo otra vez o pide uno nuevo.',
      'The code is not right or no longer valid. Check it, or ask for a new one.',
    ),
  });

/**
 * A code has to be checked with the same purpose it was sent with. Password recovery sends its
 * code with this purpose too, so `customer/login/email` checks that code with a matching one.
 */
const getLoginCodePurpose = (customer: Customer) => `login ${customer.id}`;

/** Customer ids, by the one-time secret in the login link that was sent to them. */
const loginLinks = createResettableState(() => new Map<string, string>());

/**
 * Each call adds a new secret and leaves earlier ones in the map, so an older link keeps working
 * until it is used. The link carries the customer id as well, because `customer/login/token`
 * compares both.
 */
function sendLoginLink({ id, email }: Customer): void {
  const hash = newSecret();
  loginLinks.now.set(hash, id);
  const link = `https://www.velmarket.example/vmlogin/?hash=${hash}&user=${id}`;
  sendMessage('email', email, `Confirma tu correo y entra en la app: ${link}`);
}

/**
 * Starts the second step of the login, if the customer has one: sends a code if this step needs one, and returns the
 * response that asks for the step.
 */
function startSecondStep(customer: Customer, language: Language): Response | undefined {
  const translate = translator(language);
  // `smsCode` stays set after a login, so every password login asks for a code. The other two
  // steps are cleared once they succeed: `emailCode` by `customer/login/email` and `confirmation`
  // by `customer/login/token`.
  switch (customer.loginAsksFor) {
    case 'smsCode':
      return refused({ code: '-2', code_id: sendCode(getLoginCodePurpose(customer), 'sms', customer.phone) });
    case 'emailCode':
      return refused({
        code: '-9',
        code_id: sendCode(getLoginCodePurpose(customer), 'email', customer.email),
        message: translate(
          'Es la primera vez que entras desde este móvil. Te hemos enviado un código por correo.',
          'This is your first login on this phone. We have sent you a code by e-mail.',
        ),
      });
    // Nothing is sent here. The app has to ask for the link with `customer/login/resendemail`.
    case 'confirmation':
      return refused({
        code: '-3',
        message: translate(
          'Todavía no has confirmado tu correo. ¿Te enviamos otra vez el enlace?',
          'You have not confirmed your e-mail yet. Shall we send you the link again?',
        ),
      });
    default:
      return undefined;
  }
}

/** Response to a successful login. It can warn that the account has another postcode than the app. */
function createLoginResponse({ token, extraInfo }: Customer, language: Language, postcode = '') {
  const { buying_for_postcode: accountPostcode } = extraInfo;
  // An empty postcode on either side leaves nothing to compare. With an account for 35001 and
  // 38001 in the app, the code is `-4`, but the token is still included, because the login has
  // succeeded. Only `customer/login` passes a postcode, so the other logins return `0`.
  if (postcode === '' || accountPostcode === '' || accountPostcode === postcode)
    return { code: '0', message: '', token };
  const message = translator(language)(
    `Tu cuenta compra para el ${accountPostcode} y en la app has elegido el ${postcode}.`,
    `Your account buys for ${accountPostcode}, and in the app you have chosen ${postcode}.`,
  );
  return { code: '-4', message, token };
}

/**
 * Shared by the logins with SMS and e-mail codes. `as const` keeps the literal type of `token`,
 * which would otherwise widen to `string` in a separate constant.
 */
const codeLoginContract = {
  token: 'anonymous',
  body: {
    customerLoginCodeRequest: record({
      code: optional(text),
      code_id: codeId,
      phone_country: text,
      username: text,
      phone: text,
      deviceInfo: deviceInfoSchema,
    }),
  },
} as const;

/** Decodes a percent-encoded string, or converts null to an empty string. Only the password recovery needs this. */
const percentEncoded: Check<string> = (value, path) => {
  const sent = nullable(text)(value, path) ?? '';
  try {
    // `%2B34` becomes `+34`, and a plain `+` stays as it is instead of turning into a space. A
    // stray percent sign, as in `50%`, makes `decodeURIComponent` throw, and the catch turns that
    // into a contract error that names the field.
    return decodeURIComponent(sent);
  } catch {
    throw new ContractError(`${path} is not percent-encoded`);
  }
};

/** Number of requests for a password recovery, by customer id. */
const recoveryCounts = createResettableState(() => new Map<string, number>());
const MAX_RECOVERIES = 3;

export const loginOperations = [
  operation(
    'POST',
    'customer/check',
    {
      token: 'anonymous',
      body: { checkCustomerRequest: record({ phone_country: text, email: text, phone: text }) },
    },
    ({ body }) => {
      const { email, phone, phone_country: country } = body.checkCustomerRequest;
      const customer = findCustomer({ email, phone, country });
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
        customerLoginRequest: record({
          username: text,
          phone_country: text,
          phone: text,
          password: text,
          deviceInfo: deviceInfoSchema,
        }),
      },
    },
    ({ body, query, language }) => {
      const { username: email, phone, phone_country: country, password } = body.customerLoginRequest;
      const customer = findCustomer({ email, phone, country });
      // Without a customer the left side is undefined, which never equals the password text, so
      // one check covers both cases. It has to come before `startSecondStep`, or a wrong password
      // would still send a code.
      if (customer?.password !== password) return createWrongLoginError(language);
      return startSecondStep(customer, language) ?? createLoginResponse(customer, language, query.postcode);
    },
  ),

  // If the request contains no code, the sandbox sends one by SMS.
  operation('POST', 'customer/login/sms', codeLoginContract, ({ body, language }) => {
    const { username: email, phone, phone_country: country, code, code_id: id } = body.customerLoginCodeRequest;
    const customer = findCustomer({ email, phone, country });
    if (!customer?.isPhoneValidated) return createWrongLoginError(language);
    // Only a missing code asks for a new one. An empty string counts as a code and goes to
    // `checkCode`.
    if (code === undefined) {
      return refused({ code: '-2', code_id: sendCode(getLoginCodePurpose(customer), 'sms', customer.phone) });
    }
    return checkCode(getLoginCodePurpose(customer), id, code)
      ? createLoginResponse(customer, language)
      : createWrongCodeError(language);
  }),

  operation('POST', 'customer/login/email', codeLoginContract, ({ body, language }) => {
    const { username: email, phone, phone_country: country, code, code_id: id } = body.customerLoginCodeRequest;
    const customer = findCustomer({ email, phone, country });
    if (!customer || !checkCode(getLoginCodePurpose(customer), id, code)) return createWrongCodeError(language);
    // The device is known from now on.
    if (customer.loginAsksFor === 'emailCode') customer.loginAsksFor = undefined;
    return createLoginResponse(customer, language);
  }),

  operation(
    'POST',
    'customer/login/token',
    {
      token: 'anonymous',
      body: { customerLoginTokenRequest: record({ hash: text, user: text, deviceInfo: deviceInfoSchema }) },
    },
    ({ body, language }) => {
      const { hash, user } = body.customerLoginTokenRequest;
      // The secret must belong to the very customer the request names. An unknown secret yields
      // undefined, which equals no id, and a secret of customer 7 sent with user 8 finds nobody.
      const customer = customers.now.find(({ id }) => id === user && loginLinks.now.get(hash) === id);
      if (!customer) return createWrongCodeError(language);
      // Deleted only after a match, so a link works once, and a request with the wrong user
      // doesn't use it up.
      loginLinks.now.delete(hash);
      // Only the confirmation step is cleared. A customer who needs SMS codes still needs them at
      // the next password login.
      if (customer.loginAsksFor === 'confirmation') customer.loginAsksFor = undefined;
      return createLoginResponse(customer, language);
    },
  ),

  operation(
    'POST',
    'customer/login/resendemail',
    { token: 'anonymous', versioned: false, body: { customerEmailRequest: record({ email: text, phone: text }) } },
    ({ body }) => {
      const { email, phone } = body.customerEmailRequest;
      const customer = findCustomer({ email, phone, country: 'ES' });
      // An unknown customer gets the same response as a known one, only without an e-mail.
      if (customer) sendLoginLink(customer);
      return { code: '0', message: '' };
    },
  ),

  operation('POST', 'customer/code/resend/:codeId', { token: 'anonymous' }, ({ params, language }) => {
    const translate = translator(language);
    switch (resendCode(params.codeId)) {
      case 'sent':
        return {
          message: translate('Te hemos enviado un código nuevo.', 'We have sent you a new code.'),
          cool_down: COOL_DOWN_SECONDS,
        };
      case 'too early':
        return refused({
          code: '-1',
          message: translate('Espera un momento antes de pedir otro.', 'Wait a moment before you ask for another one.'),
        });
      case 'unknown':
        return createWrongCodeError(language);
    }
  }),

  operation(
    'POST',
    'customer/recoverpassword',
    {
      token: 'anonymous',
      body: {
        customerLoginCodeRequest: record({
          email: percentEncoded,
          phone: percentEncoded,
          phone_country: text,
          deviceInfo: deviceInfoSchema,
        }),
      },
    },
    ({ body, language }) => {
      const { email, phone, phone_country: country } = body.customerLoginCodeRequest;
      const customer = findCustomer({ email, phone, country });
      if (!customer) {
        return refused({
          code: '-1',
          message: translator(language)('No conocemos a nadie con esos datos.', 'We know nobody with these details.'),
        });
      }
      // Refused requests count too, and a successful login doesn't lower the count. The third
      // request gives 3, which is still allowed. The fourth gives 4 and is refused before a code
      // is sent.
      const count = (recoveryCounts.now.get(customer.id) ?? 0) + 1;
      recoveryCounts.now.set(customer.id, count);
      if (count > MAX_RECOVERIES) return refused({ code: '-1', error: 'passwordAlreadyRequested' }, 403);
      return { code: '-9', code_id: sendCode(getLoginCodePurpose(customer), 'email', customer.email) };
    },
  ),
];
