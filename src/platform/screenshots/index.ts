import { addScreenshotListener, allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';
import { Platform } from 'react-native';
import type { ProtectFromScreenshots } from './types';

const logFailure = (error: unknown) => console.log('Could not block screenshots', error);

let lastProtectionId = 0;

export const protectFromScreenshots: ProtectFromScreenshots = (onScreenshot) => {
  if (Platform.OS === 'ios') {
    const listener = addScreenshotListener(onScreenshot);
    return () => listener.remove();
  }
  lastProtectionId += 1;
  const guard = String(lastProtectionId);
  preventScreenCaptureAsync(guard).catch(logFailure);
  return () => void allowScreenCaptureAsync(guard).catch(logFailure);
};
