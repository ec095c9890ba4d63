export type * from './types';
import { NativeModules } from 'react-native';
import type { CardGateway } from './types';

/** The payment gateway's native module. `undefined` if the build doesn't include it. */
const getNativeGateway = (): CardGateway | undefined => NativeModules.PaytpvManager;

const unavailableResult = { errorCodeKey: 'unavailable' };

export const cardGateway: CardGateway = {
  addCard: async (merchant, card) => {
    try {
      return (await getNativeGateway()?.addCard(merchant, card)) ?? unavailableResult;
    } catch {
      return unavailableResult;
    }
  },
};
