import { fetchAndStore } from '@/api/fetchAndStore';
import { getPickupPoints, getTaquillas } from '@/checkout/checkout.endpoints';
import { setCheckoutState } from '@/checkout/checkout/checkout.state';

/** Fetches the lockers. */
export const apiGetTaquilla = () =>
  fetchAndStore(getTaquillas(), {
    busy: (value) => setCheckoutState({ prop: 'isLoadingTaquillas', value }),
    succeeded: ({ taquillas = [] }) => setCheckoutState({ prop: 'dataTaquilla', value: taquillas }),
  });

export const apiGetPickupPoint = () =>
  fetchAndStore(getPickupPoints(), {
    busy: (value) => setCheckoutState({ prop: 'isLoadingPickupPoints', value }),
    succeeded: ({ pickup_points = [] }) => setCheckoutState({ prop: 'pickupPointsShops', value: pickup_points }),
  });
