import { addScreenshotListener, allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';
import { Platform } from 'react-native';
import type { GuardScreen } from './types';

const logFailure = (error: unknown) => console.log('Could not block screenshots', error);

let guards = 0;

export const guardScreen: GuardScreen = (onScreenshot) => {
  if (Platform.OS === 'ios') {
    const listener = addScreenshotListener(onScreenshot);
    return () => listener.remove();
  }
  guards += 1;
  const guard = String(guards);
  preventScreenCaptureAsync(guard).catch(logFailure);
  return () => void allowScreenCaptureAsync(guard).catch(logFailure);
};
