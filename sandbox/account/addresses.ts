/*
 * Keeps the address book of each customer in resettable state and lets the app list, add, change
 * and delete addresses. Adding, changing and the checkout all go through `saveAddress`, which
 * validates the address, moves the default marks and stores a new list for the customer. The
 * postcode decides twice: its first digits must fit the province, and its store tells whether
 * anyone delivers there. Ids of added addresses come from a shared counter, which rises even if
 * the address is then refused.
 */
import type { Address } from '@/account/addresses/addresses.state';
import { type Language, translator } from '../configuration/texts';
import { flag, oneOf, record, text } from '../contract';
import { type Customer, customers } from '../customers';
import { operation, refused } from '../operation';
import { provinces, storeOfPostcode } from '../places';
import { createResettableState } from '../state';

/**
 * The four required fields are those for which `createSampleAddress` has no default. Any other
 * field given here overrides its default.
 */
type SampleAddress = Pick<Address, 'city' | 'number' | 'postcode' | 'street'> & Partial<Address>;

/**
 * Sample addresses, by customer id. The first one is the default for billing and shipping, unless its fields say
 * otherwise.
 */
const sampleAddresses: Readonly<Record<string, readonly SampleAddress[]>> = {
  '1000': [
    {
      street: 'Calle Perojo',
      number: '14',
      floor: '2',
      door: 'B',
      postcode: '35002',
      city: 'Las Palmas de Gran Canaria',
    },
  ],
  '1001': [
    {
      street: 'Calle Viera y Clavijo',
      number: '31',
      floor: '4',
      door: 'A',
      postcode: '35002',
      city: 'Las Palmas de Gran Canaria',
      is_default_billing: false,
    },
    {
      street: 'Avenida José Mesa y López',
      number: '45',
      floor: '3',
      postcode: '35010',
      city: 'Las Palmas de Gran Canaria',
      is_default_billing: true,
    },
    {
      firstname: 'Juana',
      lastname: 'Déniz Rivero',
      telephone: '928100101',
      street: 'Calle León y Castillo',
      number: '7',
      postcode: '35200',
      city: 'Telde',
    },
    { street: 'Avenida de Italia', number: '12', floor: '1', door: '104', postcode: '35100', city: 'Maspalomas' },
    {
      firstname: 'Yaiza',
      telephone: '600100111',
      street: 'Calle Heraclio Sánchez',
      number: '23',
      floor: '5',
      door: 'D',
      postcode: '38204',
      city: 'La Laguna',
    },
    { street: 'Camino de la Cruz de Tejeda', number: '2', postcode: '35328', city: 'Tejeda' },
  ],
  '1002': [{ street: 'Calle Herradores', number: '8', postcode: '38201', city: 'La Laguna' }],
};

/**
 * A province id is the start of its postcodes: "38204" belongs to the province with id "38".
 * Returns undefined if no province fits.
 */
const findProvince = (postcode: string) => provinces.find(({ region_id }) => postcode.startsWith(region_id));

/**
 * `home` is spread last so that a sample can override the customer's name, phone and default
 * marks. For customer 1001, the first address gives up the billing mark but keeps the one for
 * shipping, and the second, with id "10012", takes billing.
 */
const createSampleAddress = (
  { id, firstname, lastname, phone }: Customer,
  home: SampleAddress,
  index: number,
): Address => ({
  address_id: `${id}${index + 1}`,
  country_id: 'ES',
  firstname,
  lastname,
  telephone: phone,
  floor: '',
  door: '',
  region: findProvince(home.postcode)?.region_id ?? '',
  region_label: findProvince(home.postcode)?.region_label ?? '',
  is_default_billing: index === 0,
  is_default_shipping: index === 0,
  ...home,
});

/**
 * Lists by customer id. Code that changes an address book replaces the list in this map instead of
 * changing it, so a list that was read earlier stays as it was.
 */
const addresses = createResettableState(
  () =>
    new Map(
      customers.now.map((customer) => [
        customer.id,
        (sampleAddresses[customer.id] ?? []).map((home, index) => createSampleAddress(customer, home, index)),
      ]),
    ),
);

/**
 * Starts above the ids of the sample addresses, such as "10016", so that new ids can't clash with
 * them. The first added address gets "20001".
 */
const lastAddressId = createResettableState(() => 20_000);

/**
 * Customers who aren't in the map, for example because they were added after it was built, have an
 * empty address book.
 */
export const getAddresses = ({ id }: Customer): readonly Address[] => addresses.now.get(id) ?? [];

/**
 * Checks the region and its label separately against the known provinces. Whether they belong
 * together and fit the postcode is left to `findAddressError`, which can answer with a message for
 * the customer.
 */
const addressSchema = record({
  address_id: text,
  country_id: oneOf('ES'),
  firstname: text,
  lastname: text,
  street: text,
  number: text,
  floor: text,
  door: text,
  city: text,
  postcode: text,
  region: oneOf(...provinces.map(({ region_id }) => region_id)),
  region_label: oneOf(...provinces.map(({ region_label }) => region_label)),
  telephone: text,
  is_default_billing: flag,
  is_default_shipping: flag,
});
type SentAddress = ReturnType<typeof addressSchema>;

/**
 * The order is that of the translator's parameters, because the pair is spread into its call.
 */
type ErrorMessage = readonly [spanish: string, english: string];

const addressNotFound: ErrorMessage = ['Esta dirección ya no existe.', 'This address no longer exists.'];

/**
 * Returns undefined for a valid address. The number, floor and door may be empty, so they aren't
 * checked.
 */
function findAddressError({
  firstname,
  lastname,
  street,
  city,
  postcode,
  region,
  region_label,
  telephone,
}: SentAddress) {
  const missing: ErrorMessage = ['Faltan datos en la dirección.', 'Some details of the address are missing.'];
  const wrongProvince: ErrorMessage = [
    'El código postal no es de esa provincia.',
    'The postal code is not in that province.',
  ];
  // Phone numbers have nine digits, like "928100101", or a plus sign and 9 to 15 digits, like
  // "+4915123456789". Spaces are refused.
  if (
    !firstname ||
    !lastname ||
    !street ||
    !city ||
    !/^\d{5}$/.test(postcode) ||
    !/^(\d{9}|\+\d{9,15})$/.test(telephone)
  ) {
    return missing;
  }
  const province = findProvince(postcode);
  // If no province fits the postcode, the first comparison is false, since `region` is a string.
  // The result is then `wrongProvince`, and the label isn't read.
  return province?.region_id === region && province.region_label === region_label ? undefined : wrongProvince;
}

/** Returns an address without the default marks that the newly saved address takes over. */
const withoutDefaults = (address: Address, { is_default_billing, is_default_shipping }: SentAddress): Address => ({
  ...address,
  is_default_billing: address.is_default_billing && !is_default_billing,
  is_default_shipping: address.is_default_shipping && !is_default_shipping,
});

/**
 * Saves a valid address, even if nobody delivers there. The code "-2" then tells the app to suggest pickup in a shop.
 */
function saveAddress(customer: Customer, sent: SentAddress, language: Language) {
  const problem = findAddressError(sent);
  if (problem) return refused({ code: '-1', message: translator(language)(...problem) });
  // Validation comes first, so a refused address takes no default marks from the others.
  const others = getAddresses(customer).map((address) => withoutDefaults(address, sent));
  const isNew = !others.some(({ address_id }) => address_id === sent.address_id);
  // A new address goes to the end of the list. A changed one keeps its position and is replaced as
  // a whole, not merged.
  addresses.now.set(
    customer.id,
    isNew ? [...others, sent] : others.map((address) => (address.address_id === sent.address_id ? sent : address)),
  );
  return { code: storeOfPostcode(sent.postcode) ? '0' : '-2', message: '' };
}

type EnteredAddress = Partial<
  Record<'city' | 'door' | 'firstname' | 'floor' | 'lastname' | 'number' | 'region' | 'street', string>
> &
  Record<'postcode' | 'telephone', string>;

/** Saves an address typed in the checkout if it is valid. */
export function saveCheckoutAddress(customer: Customer, typed: EnteredAddress, language: Language): void {
  // The answer of `saveAddress` is dropped, so an invalid address is left out of the address book
  // without an error for the caller.
  lastAddressId.now += 1;
  // An unknown or absent region becomes an empty string below, which fails the province check, so
  // such an address isn't saved.
  const province = provinces.find(({ region_id }) => region_id === typed.region);
  // The order of the fields matters: the blanks before `typed` fill in what the customer left out,
  // while those after it can't be overridden. With both marks false, the customer's default
  // addresses stay as they are.
  saveAddress(
    customer,
    {
      firstname: '',
      lastname: '',
      street: '',
      number: '',
      floor: '',
      door: '',
      city: '',
      ...typed,
      address_id: String(lastAddressId.now),
      country_id: 'ES',
      region: province?.region_id ?? '',
      region_label: province?.region_label ?? '',
      is_default_billing: false,
      is_default_shipping: false,
    },
    language,
  );
}

export const addressOperations = [
  operation('GET', 'customer/addresses', { token: 'customer' }, ({ customer }) => ({
    addresses: getAddresses(customer),
  })),

  operation(
    'POST',
    'customer/addresses',
    { token: 'customer', body: { address: addressSchema } },
    ({ customer, body: { address }, language }) => {
      lastAddressId.now += 1;
      // The id from the app is overwritten, so this adds an address even if the app sends the id
      // of an existing one.
      return saveAddress(customer, { ...address, address_id: String(lastAddressId.now) }, language);
    },
  ),

  operation(
    'PUT',
    'customer/addresses',
    { token: 'customer', body: { address: addressSchema } },
    ({ customer, body: { address }, language }) =>
      getAddresses(customer).some(({ address_id }) => address_id === address.address_id)
        ? saveAddress(customer, address, language)
        : refused({ code: '-1', message: translator(language)(...addressNotFound) }),
  ),

  operation('DELETE', 'customer/addresses/:addressId', { token: 'customer' }, ({ customer, params, language }) => {
    const all = getAddresses(customer);
    const others = all.filter(({ address_id }) => address_id !== params.addressId);
    // Equal lengths mean that nothing was removed: the id is unknown, already deleted or in
    // another customer's address book.
    if (others.length === all.length) return refused({ code: '-1', message: translator(language)(...addressNotFound) });
    addresses.now.set(customer.id, others);
    return { code: '0', message: '' };
  }),
];
