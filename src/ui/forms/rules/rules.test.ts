import type { FormError } from '../formError';
import * as account from './account.rules';
import * as campaigns from './campaigns.rules';
import * as checkout from './checkout.rules';
import { toBackendStreet } from './toBackendStreet';
import * as content from './content.rules';
import { formFastPass } from './instore.rules';
import * as loyalty from './loyalty.rules';
import { formRatingHomeService, formRequestInfo, formRequestInfoDni } from './orders.rules';
import { toBackendPhone } from './phones';
import * as place from './place.rules';

/** Turns errors into short strings: "field: message". */
const summaryOf = (result: string | readonly FormError[] | null) =>
  Array.isArray(result) ? result.map(({ key, value }) => `${key}: ${value}`) : result;

const person = { name: 'Ana', surname: 'Gil', email: ' ana@velmarket.es ', phone: '612345678', phoneCode: 'ES' };
const registration = { ...person, password: 'secret', postalCode: '35001', checkBoxTerms: true };
const address = {
  name: 'Ana',
  surname: 'Gil',
  address: 'C. Mayor',
  number: 4,
  city: 'Telde',
  postalCode: '35200',
  phone: '+34612345678',
};

describe('account', () => {
  it.each([
    [{ username: ' ana@velmarket.es ' }, null],
    [{ username: 'ana' }, ['username: Invalid email format']],
    [{}, ['username: Invalid email format']],
    [{ username: 'ana', phone: '1', phoneCode: 'ES' }, null],
    [{ username: '', phone: '612345678', phoneCode: 'ES' }, null],
    [{ username: '', phone: '612', phoneCode: 'ES' }, ['phone: Invalid phone']],
  ])('login with %j returns %j', async (form, expected) => {
    expect(summaryOf(await account.formLogin(form))).toEqual(expected);
  });

  it.each([
    [{}, null],
    [{ phone: '612' }, ['phone: Invalid phone', 'phone: Invalid phone']],
    [{ phone: '0034 612 345 678' }, null],
    [{ phone: '+49 1512 3456789', phoneCode: 'DE' }, null],
    [{ phone: '40 61 23 45', phoneCode: 'NO' }, null],
    [
      { name: 'Á', surname: '', email: '', password: '12345', postalCode: '350', checkBoxTerms: false },
      [
        'name: Invalid name',
        'surname: Invalid surname',
        'email: Invalid email format',
        'password: Password must have at least 6 characters',
        'postalCode: Invalid postal code',
        'checkBoxTerms: You must accept the Privacy Policy and the Purchase Conditions',
      ],
    ],
  ])('registration with %j returns %j', async (change, expected) => {
    expect(summaryOf(await account.formRegister({ ...registration, ...change }))).toEqual(expected);
  });

  it.each([
    [{}, null],
    [{ password: 'secret', passwordNew: 'better', passwordNewRepeat: 'better' }, null],
    [{ password: 'secret' }, ['passwordNewRepeat: The passwords do no match']],
    [{ passwordNew: 'better' }, null],
    [{ passwordNew: 'better', passwordNewRepeat: 'other' }, ['password: Password must have at least 6 characters']],
    [{ phone: '+33612345678' }, ['phone: Invalid phone']],
  ])('personal data with %j returns %j', async (change, expected) => {
    expect(summaryOf(await account.formCustomerInfo({ ...person, ...change }))).toEqual(expected);
  });

  it.each([
    ['ES', '612345678', '612345678'],
    ['ES', '928 12 34 56', '928123456'],
    ['ES', '+34 612 34 56 78', '612345678'],
    ['ES', '0034612345678', '612345678'],
    ['ES', '34612345678', '612345678'],
    ['ES', '123456789', null],
    ['ES', '+33612345678', null],
    ['ES', 'call 612345678', null],
    ['FR', '06 12 34 56 78', '612345678'],
    ['FR', '912345', null],
    ['PT', '912345678', '912345678'],
    ['GB', '07911 123456', '7911123456'],
    ['DE', '01512 3456789', '15123456789'],
    ['IT', '312 345 6789', '3123456789'],
    ['US', '(213) 373-4253', '2133734253'],
    ['XX', '612345678', null],
    ['', '+34612345678', null],
  ])('in the country %s, the national number of %s is %s', async (phoneCode, phone, number) => {
    expect(await account.formLogin({ phone, phoneCode })).toEqual(number ? null : [expect.anything()]);
    expect(await toBackendPhone(phone, phoneCode)).toBe(number ?? phone);
  });

  it('validates an address', () => {
    const { formAddress } = account;
    expect(formAddress({ ...address, provinceValue: 35 })).toBeNull();
    expect(formAddress({ ...address, provinceValue: 35, phone: '+49 1512 3456789' })).toBeNull();
    expect(summaryOf(formAddress({ floor: 'A', door: '-' }))).toEqual([
      'name: Invalid name',
      'surname: Invalid surname',
      'address: Invalid address',
      'city: Invalid population',
      'number: Invalid number',
      'postalCode: Invalid postal code',
      'floor: Invalid floor',
      'door: Invalid door',
      'provinceValue: Select a province',
      'phone: Invalid phone',
    ]);
  });

  it.each([
    ['C/ Mayor', 'C. Mayor'],
    ['c/Mayor', 'C. Mayor'],
    ['Plaza 3/4', null],
    ['C/ Mayor 3/4', null],
  ])('the street %s is sent as %s (null: refused)', (street, sent) => {
    expect(account.formAddress({ ...address, address: street, provinceValue: 35 }) === null).toBe(sent !== null);
    if (sent) expect(toBackendStreet(street)).toBe(sent);
  });
});

describe('checkout', () => {
  const slot = { id: 7, date: '02/01/2030' };
  const method = { timeslots: [{ id: 7, date: '01/01/2030' }, slot] };
  const time = { scheduleDays: slot, scheduleHours: slot };
  const saved = { addressSelected: '12', delivery: method, ...time };
  const typed = { ...saved, ...address, addressSelected: '0', province: '35' };
  const pickup = { shippingMethod: 'pickup', shop: 3, phone: '612345678', pickup: method, ...time };
  const point = {
    ...pickup,
    shippingMethod: 'pickuppoint',
    pickupPointsSelect: 'a',
    pickupPoints: method,
    pickup: undefined,
  };
  const locker = { shippingMethod: 'taquillas', dataTaquillaSelect: 1, phone: '612345678', taquillas: method, ...time };

  it.each<[string, Parameters<typeof checkout.formCheckoutStepOne>[0], string | string[]]>([
    ['home delivery, saved address', saved, ''],
    ['home delivery, new address', typed, ''],
    ['home delivery, no address', { ...saved, addressSelected: '' }, 'Select an address'],
    [
      'home delivery, incomplete',
      { ...typed, surname: '', province: '' },
      ['surname: Invalid surname', 'province: Select a province'],
    ],
    [
      'home delivery, incomplete and no day',
      { ...typed, surname: '', scheduleDays: '' },
      'Please select a delivery day',
    ],
    ['home delivery, no time slot', { ...saved, scheduleHours: '' }, 'Please select a time slot'],
    [
      'home delivery, a time slot that is not offered',
      { ...saved, delivery: { timeslots: [] } },
      'Please select a delivery day',
    ],
    ['pickup', pickup, ''],
    ['pickup, no shop and no day', { ...pickup, shop: 0, scheduleDays: '' }, 'Select a shop'],
    ['pickup, no phone and no day', { ...pickup, phone: '', scheduleDays: '' }, 'Please select a delivery day'],
    ['pickup, no phone', { ...pickup, phone: '' }, ['phone: Invalid phone']],
    ['pickup point', point, ''],
    ['pickup point, none chosen', { ...point, pickupPointsSelect: 0 }, 'Select a shop'],
    ['pickup point, nothing offered', { ...point, pickupPoints: '' }, 'Please select a delivery day'],
    ['locker', locker, ''],
    ['no shipping method', { shippingMethod: '' }, 'Shipping not available'],
    ['locker, nothing filled', { shippingMethod: 'taquillas' }, 'Invalid phone'],
    ['locker, none chosen', { ...locker, dataTaquillaSelect: 0 }, 'Select a ticket office'],
    ['locker, no time slot', { ...locker, scheduleHours: null }, 'Please select a time slot'],
  ])('validates %s', (_, form, expected) => {
    expect(summaryOf(checkout.formCheckoutStepOne(form))).toEqual(expected);
  });

  it('validates a payment card', () => {
    const { formNewCard, formCheckoutStepTwo, formCheckoutStepTwoPaytpv } = checkout;
    const card = { cardNumber: '1234 5678 9012 3456 ', cardExpireDate: '12/30', cardCVV: '123' };
    const wrong = [
      'cardNumber: Invalid card number',
      'cardExpireDate: Invalid expiration date',
      'cardCVV: Invalid CVV code',
    ];
    expect(formNewCard(card)).toBeNull();
    expect(summaryOf(formNewCard({}))).toEqual(wrong);
    expect(formCheckoutStepTwo({ ...card, cardSelected: '0' })).toBe('');
    expect(summaryOf(formCheckoutStepTwo({ cardSelected: '0' }))).toEqual(wrong);
    expect(formCheckoutStepTwo({ cardSelected: '12' })).toBe('');
    expect(formCheckoutStepTwo({ ...card, cardSelected: '' })).toBe('Select a card');
    expect(formCheckoutStepTwoPaytpv({ cardSelected: '12' })).toBe('');
    expect(formCheckoutStepTwoPaytpv({})).toBe('Select a card');
  });
});

it.each([
  [
    'password',
    account.formPassword('123456'),
    account.formPassword('12345'),
    'password: Password must have at least 6 characters',
  ],
  [
    'login password',
    account.formLoginPassword({ password: '123456' }),
    account.formLoginPassword({}),
    'password: Password must have at least 6 characters',
  ],
  ['code', account.formPinCode(' 1 '), account.formPinCode(' '), 'pincode: Invalid code'],
  [
    'postal code',
    place.formPostalCode(' 35001 '),
    place.formPostalCode('3500'),
    'postalCode: Postal Code must have at least 5 characters',
  ],
  ['shop', place.formShop(3), place.formShop(''), 'shopSelected: Select a shop'],
  [
    'gift card',
    loyalty.formGiftCard({ cardNumber: '1234 5678 9012 3' }),
    loyalty.formGiftCard({ cardNumber: '1234 5678 9012 X' }),
    'cardNumber: Invalid gift card',
  ],
  [
    'amount',
    loyalty.formWalletApplyAmount({ cardAmountToApply: '1' }),
    loyalty.formWalletApplyAmount({}),
    'cardAmountToApply: Invalid amount format',
  ],
  [
    'coupon',
    loyalty.formAddCoupon({ couponNumber: 'A' }),
    loyalty.formAddCoupon({ couponNumber: '' }),
    'couponNumber: The code entered is invalid',
  ],
  [
    'anniversary code',
    campaigns.formAnniversaryRasca({ anniversaryRascaCode: 'A' }),
    campaigns.formAnniversaryRasca({}),
    'anniversaryRascaCode: The code entered is invalid',
  ],
  ['list name', content.formWishListCreate('A'), content.formWishListCreate(' '), 'listName: Invalid list name'],
  [
    'list share',
    content.formWishListShare('a@b.es'),
    content.formWishListShare('a'),
    'emailToShare: Invalid email format',
  ],
])('validates the form with one field: %s', (_, right, wrong, message) => {
  expect(right).toBeNull();
  expect(summaryOf(wrong)).toEqual([message]);
});

describe('loyalty', () => {
  it.each([
    [{ cardNumber: '1234567890123', password: '0000' }, null],
    [{ cardNumber: '1234567890123', password: '0000', pinRequired: true }, ['password: Invalid pin']],
    [{ cardNumber: '123456789012', password: '1234', pinRequired: true }, ['cardNumber: Invalid card']],
  ])('a wallet card with %j returns %j', (form, expected) => {
    expect(summaryOf(loyalty.formAddWalletCard(form))).toEqual(expected);
  });

  it('validates the login at the fuel partner', () => {
    expect(loyalty.formLoginVemoBP({ cardNumber: '1', username: 'ana', password: '123456' })).toBeNull();
    expect(summaryOf(loyalty.formLoginVemoBP({ cardNumber: ' ', username: ' ', password: '12345' }))).toEqual([
      'cardNumber: Invalid card number',
      'username: Invalid email format',
      'password: Password must have at least 6 characters',
    ]);
  });
});

describe('campaigns', () => {
  it("validates the personal data of a campaign's participant", () => {
    const winner = { dni: ' 12345678z ', phone: '612 34 56 78', idIslandSelect: '1', acceptAnniversary2020: true };
    expect(campaigns.formAnniversaryTerns(winner)).toBeNull();
    expect(summaryOf(campaigns.formAnniversaryTerns({}))).toEqual([
      'dni: Invalid dni',
      'phone: Invalid phone',
      'idIslandSelect: Select an island',
      'acceptAnniversary2020: Accept the 2020 anniversary conditions',
    ]);
  });

  it('validates an invitation, whose message can be a space', () => {
    expect(campaigns.formSponsored({ name: 'A', email: 'a@b.es', message: ' ', checkBoxTerms: true })).toBeNull();
    expect(summaryOf(campaigns.formSponsored({ name: ' ' }))).toEqual([
      'name: Invalid name',
      'email: Invalid email format',
      'message: Invalid message',
      'checkBoxTerms: You must accept the Privacy Policy and the Purchase Conditions',
    ]);
  });

  it('validates the shop search of the seasonal sale', () => {
    expect(campaigns.formBlackFriday({ idIslandSelect: 2, idCitySelect: 1 })).toBe('');
    expect(summaryOf(campaigns.formBlackFriday({ idIslandSelect: '', idCitySelect: '' }))).toEqual([
      'idIslandSelect: Select an island',
      'idCitySelect: Select a location ',
    ]);
  });
});

describe('content', () => {
  const contact = { ...person, option: '2', message: ' ', checkBoxTerms: true };

  it.each([
    [{}, null],
    [{ phone: '612 34 56 78' }, null],
    [{ option: '1' }, ['option2: Select an option']],
    [{ option: '', checkBoxTerms: false, accessToken: 'token' }, ['option: Select an option']],
    [{ checkBoxTerms: false }, ['checkBoxTerms: You must accept the Privacy Policy and the Purchase Conditions']],
    [
      { name: ' ', surname: '', email: 'a', phone: '1', message: '' },
      [
        'name: Invalid name',
        'surname: Invalid surname',
        'email: Invalid email format',
        'phone: Invalid phone',
        'message: Invalid message',
      ],
    ],
  ])('the contact form with %j returns %j', (change, expected) => {
    expect(summaryOf(content.formContact({ ...contact, ...change }))).toEqual(expected);
  });

  it('validates the subscription to a list', () => {
    expect(content.formWishListSubscribe({ optionDaySelected: '1', optionSubscribeSelect: '7' })).toBeNull();
    expect(summaryOf(content.formWishListSubscribe({ optionDaySelected: '0' }))).toEqual([
      'optionDaySelected: Select a day',
      'optionSubscribeSelect: Select the frequency',
    ]);
  });
});

it('a FastPass needs a number of people and a time slot', () => {
  expect(formFastPass({ schedulePeople: 2, scheduleHours: { id: 1 } })).toBeNull();
  expect(formFastPass({ schedulePeople: 0, scheduleHours: null })).toEqual([
    expect.objectContaining({ key: 'error' }),
    expect.objectContaining({ key: 'error' }),
  ]);
});

it('a required question needs a score or a comment, if it allows one', () => {
  const required = { required_question: true, allow_score: true, allow_text_answer: true };
  expect(
    formRatingHomeService({
      dataRating: [required, required, required, { allow_score: true }, { required_question: true }],
      checkBoxRate: ['', 5, ''],
      comments: ['', '', 'Late'],
    }),
  ).toEqual([true, false, false, false, false]);
});

const company = {
  dni: 'B12345674',
  name: 'Gil, S.L.',
  address: 'C/ Mayor, 4',
  postalCode: '35001',
  city: 'Telde',
  phone: '+34 612 34 56 78',
  email: ' ana@velmarket.es ',
};

describe('invoices', () => {
  it.each(['12345678Z', '12345678z', '1234 5678Z', 'X1234567L', 'B12345674', 'ABC123456'])(
    'accepts the tax id %p',
    (dni) => {
      expect(formRequestInfoDni({ dni })).toBeNull();
    },
  );

  it.each(['', '12345678A', '1234 567 8Z', 'X1234567A', 'I12345674', 'B12345675', 'AB1234567'])(
    'refuses the tax id %p',
    (dni) => expect(summaryOf(formRequestInfoDni({ dni }))).toEqual(['dni: Invalid Format']),
  );

  it.each([
    [{}, null],
    [
      { dni: '', name: ' ', address: '', postalCode: '3500', city: '', phone: '612', email: 'ana' },
      [
        'dni: Invalid Format',
        'name: Invalid name',
        'address: Invalid address',
        'postalCode: Invalid postal code',
        'city: Invalid population',
        'phone: Invalid phone',
        'email: Invalid email',
      ],
    ],
  ])('an invoice with %j returns %j', async (change, expected) => {
    expect(summaryOf(await formRequestInfo({ ...company, ...change }))).toEqual(expected);
  });
});
