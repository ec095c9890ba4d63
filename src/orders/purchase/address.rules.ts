import type { PurchaseAddress } from '../orders/orders.state';

/** Formats an address in lines. Leaves out empty fields. */
export const formatAddressLines = (address: PurchaseAddress): string => {
  const { firstname, lastname, street, city, postcode, region_label, telephone } = address;
  return [[firstname, lastname], [street], [city], [postcode, region_label], [telephone]]
    .map((parts) => parts.filter(Boolean).join(' '))
    .filter(Boolean)
    .join('\n');
};
