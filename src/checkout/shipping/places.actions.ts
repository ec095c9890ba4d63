import { getPickupPoints, getTaquillas } from '@/api/checkout.endpoints';
import { readInto } from '@/api/readInto';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';

/** Reads where the customer can collect from a locker. */
export const apiGetTaquilla = () =>
  readInto(getTaquillas(), {
    busy: (value) => setCheckoutState({ prop: 'isLoadingTaquillas', value }),
    succeeded: ({ taquillas = [] }) => setCheckoutState({ prop: 'dataTaquilla', value: taquillas }),
  });

/** Reads where others hand orders out. */
export const apiGetPickupPoint = () =>
  readInto(getPickupPoints(), {
    busy: (value) => setCheckoutState({ prop: 'isLoadingPickupPoints', value }),
    succeeded: ({ pickup_points = [] }) => setCheckoutState({ prop: 'pickupPointsShops', value: pickup_points }),
  });
