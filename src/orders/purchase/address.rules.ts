import type { PurchaseAddress } from '../orders/orders.state';

/** An address as it is written on an envelope, without the lines that nobody has filled in. */
export const formatAddressLines = (address: PurchaseAddress): string => {
  const { firstname, lastname, street, city, postcode, region_label, telephone } = address;
  return [[firstname, lastname], [street], [city], [postcode, region_label], [telephone]]
    .map((parts) => parts.filter(Boolean).join(' '))
    .filter(Boolean)
    .join('\n');
};
