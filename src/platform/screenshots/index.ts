import { addScreenshotListener, allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';
import { Platform } from 'react-native';
import type { ProtectFromScreenshots } from './types';

const logFailure = (error: unknown) => console.log('Could not block screenshots', error);

let protectionCount = 0;

export const protectFromScreenshots: ProtectFromScreenshots = (onScreenshot) => {
  if (Platform.OS === 'ios') {
    const listener = addScreenshotListener(onScreenshot);
    return () => listener.remove();
  }
  protectionCount += 1;
  const guard = String(protectionCount);
  preventScreenCaptureAsync(guard).catch(logFailure);
  return () => void allowScreenCaptureAsync(guard).catch(logFailure);
};
