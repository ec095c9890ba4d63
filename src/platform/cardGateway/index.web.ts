export type * from './types';
import { settings } from '@/platform/settings';
import type { CardGateway } from './types';

/** The sandbox simulates the payment gateway. */
export const cardGateway: CardGateway = {
  addCard: async (merchant, card) => {
    try {
      const response = await fetch(new URL('/bank/cards', settings.BASE_URL), {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ merchant, card }),
      });
      return await response.json();
    } catch {
      return { errorCodeKey: 'unavailable' };
    }
  },
};
