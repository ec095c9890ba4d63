import { Vibration } from 'react-native';

/** Where the phone chooses how long it lasts, the time counts for nothing. */
export const vibrate = (milliseconds: number): void => Vibration.vibrate(milliseconds);
