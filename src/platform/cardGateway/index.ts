export type * from './types';
import { NativeModules } from 'react-native';
import type { CardGateway } from './types';

/** The gateway's own module, where the build has it. */
const manager = (): CardGateway | undefined => NativeModules.PaytpvManager;

const unavailable = { errorCodeKey: 'unavailable' };

export const cardGateway: CardGateway = {
  addCard: async (merchant, card) => {
    try {
      return (await manager()?.addCard(merchant, card)) ?? unavailable;
    } catch {
      return unavailable;
    }
  },
};
