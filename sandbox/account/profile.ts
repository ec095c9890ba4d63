/*
 * Creates customer accounts and lets logged-in customers read, change and delete them. Changes go
 * straight into the customer object, and only after the checks for them have passed, so a refused
 * request leaves the account as it was. Where a one-time code is needed, it takes two requests:
 * the first has no code, makes the sandbox send one and gets its id, and the second repeats the
 * whole form with both. Nothing of the form is kept in between.
 */
import { checkCode, sendCode } from '../codes';
import { type Language, translator } from '../configuration/texts';
import { flag, optional, record, text } from '../contract';
import { type Customer, findCustomer, customers, defaultExtraInfo } from '../customers';
import { codeId, deviceInfoSchema, createWrongCodeError } from './login';
import { operation, refused } from '../operation';
import { storeOfPostcode, storeOfShop } from '../places';
import { getPurchases, getStage } from '../purchases/purchases';
import { createResettableState } from '../state';

/**
 * The text of `passwordTooShort` states this number too, so change both together.
 */
const MIN_PASSWORD_LENGTH = 6;

/**
 * The order has to match the parameters of the translator, because `refusedWith` spreads the pair
 * into it.
 */
type ErrorMessage = readonly [spanish: string, english: string];

const emailTaken: ErrorMessage = ['Ya hay una cuenta con ese correo.', 'There is an account with that e-mail already.'];
const passwordTooShort: ErrorMessage = [
  'La contraseña debe tener al menos 6 caracteres.',
  'The password must have at least 6 characters.',
];
const wrongPassword: ErrorMessage = ['La contraseña actual no es correcta.', 'The current password is not right.'];

const refusedWith = (problem: ErrorMessage, language: Language) =>
  refused({ code: '-1', message: translator(language)(...problem) });

/**
 * Ignores upper and lower case, so customers who only change the case of their address don't count
 * as having a new one.
 */
const hasEmail = (customer: Customer, email: string) => customer.email.toLowerCase() === email.toLowerCase();

const registrationSchema = record({
  code_id: codeId,
  code: text,
  firstname: text,
  lastname: text,
  email: text,
  phone: text,
  dob: optional(text),
  password: text,
  confirm_password: text,
  street: text,
  city: text,
  postcode: text,
  region: text,
  subscribe: flag,
  accept_analysis: flag,
  accept_politics: flag,
  default_pickup_shop: text,
  delivery_zone_id: text,
  phone_country: text,
  deviceInfo: deviceInfoSchema,
});
/**
 * Derived from the schema, so a field added there is available here without a second declaration.
 */
type Registration = ReturnType<typeof registrationSchema>;

function findRegistrationError({
  firstname,
  lastname,
  email,
  phone,
  password,
  confirm_password,
  postcode,
  accept_politics,
}: Registration) {
  const missing: ErrorMessage = ['Faltan datos para crear tu cuenta.', 'Some details for your account are missing.'];
  // A phone number is 9 to 12 digits with an optional plus. Nine digits pass, and so does `+34`
  // with nine more, which makes 11, but spaces between them fail. The e-mail test only asks for an
  // at sign and a later dot, with characters around both.
  if (!firstname || !lastname || !/^\S+@\S+\.\S+$/.test(email) || !/^\+?\d{9,12}$/.test(phone)) return missing;
  if (!/^\d{5}$/.test(postcode) || !accept_politics || password !== confirm_password) return missing;
  return password.length < MIN_PASSWORD_LENGTH ? passwordTooShort : undefined;
}

/** Last id given to a new customer. Ids of deleted accounts aren't reused. */
const lastId = createResettableState(() => 2000);

function registerCustomer(form: Registration): Customer {
  // Counts up before use, so the first new customer gets 2001.
  lastId.now += 1;
  const id = String(lastId.now);
  // `||` rather than `??`, because an empty shop has to fall back to the delivery zone, too.
  const shop = form.default_pickup_shop || form.delivery_zone_id;
  // By now a Spanish number has passed its SMS code, hence `isPhoneValidated`. The store comes
  // from the postcode, else from the shop, else from the defaults. A postcode without a store is
  // saved as empty, and then `createLoginResponse` doesn't warn about a different one.
  const customer: Customer = {
    id,
    firstname: form.firstname,
    lastname: form.lastname,
    email: form.email,
    phone: form.phone,
    phone_country: form.phone_country,
    isPhoneValidated: form.phone_country === 'ES',
    password: form.password,
    token: `sandbox-${id}`,
    extraInfo: {
      ...defaultExtraInfo,
      accept_politics: true,
      accept_analysis: form.accept_analysis,
      receive_newsletter: form.subscribe ? '1' : '0',
      default_pickup_shop: shop,
      buying_for_postcode: storeOfPostcode(form.postcode) ? form.postcode : '',
      store_code: storeOfPostcode(form.postcode) ?? storeOfShop(shop) ?? defaultExtraInfo.store_code,
      qr_id: `${id}.png`,
      pkpass_id: `${id}.pkpass`,
    },
  };
  customers.now = [...customers.now, customer];
  return customer;
}

export const profileOperations = [
  // Only registrations with a Spanish phone number need an SMS code.
  operation(
    'POST',
    'customer/register',
    { token: 'anonymous', body: { customerRegisterRequest: registrationSchema } },
    ({ body: { customerRegisterRequest: form }, language }) => {
      const known = findCustomer({ email: form.email, phone: '', country: '' });
      // Comes before the other checks, so that someone who hasn't confirmed yet is offered the
      // link instead of hearing that the address is taken.
      if (known?.loginAsksFor === 'confirmation') {
        const message = translator(language)(
          'Ya tienes una cuenta, pero aún no has confirmado tu correo. ¿Te enviamos otra vez el enlace?',
          'You have an account already, but you have not confirmed your e-mail. Shall we send you the link again?',
        );
        return refused({ code: '-3', message });
      }
      // Form errors are found before a code is sent, so an incomplete form causes no SMS.
      const problem = known ? emailTaken : findRegistrationError(form);
      if (problem) return refusedWith(problem, language);
      // Contains both the address and the phone number, so changing either between the two
      // requests gives another purpose than the one the code was sent for.
      const purpose = `register ${form.email} ${form.phone}`;
      if (form.phone_country === 'ES') {
        if (form.code === '') return refused({ code: '-2', code_id: sendCode(purpose, 'sms', form.phone) });
        if (!checkCode(purpose, form.code_id, form.code)) return createWrongCodeError(language);
      }
      return { code: '0', message: '', token: registerCustomer(form).token };
    },
  ),

  operation('GET', 'customer/info', { token: 'customer' }, ({ customer }) => {
    // Picks the fields one by one, so that the password and the token stay out of the response.
    const { id, firstname, lastname, email, phone, phone_country } = customer;
    return { id, firstname, lastname, email, phone, phone_country };
  }),

  // A new phone number needs an SMS code. A new e-mail address needs the password, and the customer has to log in
  // again.
  operation(
    'PUT',
    'customer/info',
    {
      token: 'customer',
      body: {
        customerInfo: record({
          firstname: text,
          lastname: text,
          email: text,
          phone: text,
          code: text,
          code_id: codeId,
          phone_country: text,
          current_password: optional(text),
        }),
      },
    },
    ({ customer, body, language }) => {
      // Whatever is left in `changes` is written to the customer below, so each field that isn't
      // customer data has to be taken out here.
      const { code, code_id: id, current_password: password, ...changes } = body.customerInfo;
      const translate = translator(language);
      const isNewEmail = !hasEmail(customer, changes.email);
      if (isNewEmail && customers.now.some((other) => hasEmail(other, changes.email)))
        return refusedWith(emailTaken, language);
      // A missing password is undefined and is refused like a wrong one.
      if (isNewEmail && password !== customer.password) return refusedWith(wrongPassword, language);
      if (changes.phone !== customer.phone || changes.phone_country !== customer.phone_country) {
        // The code goes to the new number, and the purpose names that number, so a code for one
        // number isn't checked under the purpose of another.
        const purpose = `phone ${customer.id} ${changes.phone}`;
        if (code === '') return refused({ code: '-2', code_id: sendCode(purpose, 'sms', changes.phone) });
        if (!checkCode(purpose, id, code)) return createWrongCodeError(language);
        customer.isPhoneValidated = true;
      }
      // Has to stay behind all the checks above, because it changes the stored customer at once.
      Object.assign(customer, changes);
      return isNewEmail
        ? {
            code: '401',
            message: translate(
              'Hemos cambiado tu correo. Entra otra vez con él.',
              'We have changed your e-mail. Log in again with it.',
            ),
          }
        : { code: '0', message: translate('Hemos guardado tus datos.', 'We have saved your details.') };
    },
  ),

  // A password change needs the current password or, if the app sends none, a one-time code.
  operation(
    'PUT',
    'customer/password',
    {
      token: 'customer',
      body: {
        customerPassword: record({
          code: optional(text),
          code_id: codeId,
          current_password: text,
          new_password: text,
          confirm_new_password: text,
        }),
      },
    },
    ({ customer, body, language }) => {
      const { code, code_id: id, current_password: current, new_password: next, ...rest } = body.customerPassword;
      if (next.length < MIN_PASSWORD_LENGTH || next !== rest.confirm_new_password)
        return refusedWith(passwordTooShort, language);
      const purpose = `password ${customer.id}`;
      // An empty current password chooses the way with a code. Both a missing and an empty code
      // ask for a new one, by SMS if the phone is validated and otherwise by e-mail.
      if (current === '' && !code) {
        const { isPhoneValidated, phone, email } = customer;
        const sent = isPhoneValidated ? sendCode(purpose, 'sms', phone) : sendCode(purpose, 'email', email);
        return refused({ code: '-2', code_id: sent });
      }
      if (current === '' && !checkCode(purpose, id, code)) return createWrongCodeError(language);
      // If the current password is filled in, it alone decides, and a code in the request is
      // ignored.
      if (current !== '' && current !== customer.password) return refusedWith(wrongPassword, language);
      customer.password = next;
      return {
        code: '0',
        message: translator(language)('Hemos cambiado tu contraseña.', 'We have changed your password.'),
      };
    },
  ),

  // Customers can't delete their account during a delivery. The backend sends this error with status 200.
  operation('DELETE', 'customer', { token: 'customer' }, ({ customer, language }) => {
    const translate = translator(language);
    // A customer without purchases passes, since `some` is false for an empty list. One order
    // under delivery is enough to stop the deletion.
    if (getPurchases(customer).some((purchase) => getStage(purchase) === 'delivering')) {
      const message = translate(
        'Tienes un pedido en camino. Podrás eliminar tu cuenta cuando lo hayas recibido.',
        'You have an order on its way. You can delete your account once you have received it.',
      );
      return { code: '-1', message };
    }
    // Removes by identity, so `customer` has to be the very object in the list, not a copy of it.
    customers.now = customers.now.filter((other) => other !== customer);
    return {
      code: '0',
      message: translate(
        'Hemos eliminado tu cuenta. Gracias por tu confianza.',
        'We have deleted your account. Thank you.',
      ),
    };
  }),
];
