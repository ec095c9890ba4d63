import { Vibration } from 'react-native';

/** Vibrates. iPhones ignore the duration. */
export const vibrate = (milliseconds: number): void => Vibration.vibrate(milliseconds);
