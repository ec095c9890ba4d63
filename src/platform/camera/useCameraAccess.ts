import { useCameraPermissions } from 'expo-camera';
import { useEffect, useState } from 'react';
import { AppState, Linking } from 'react-native';
import type { UseCameraAccess } from './types';

export const useCameraAccess: UseCameraAccess = () => {
  const [permission, request, read] = useCameraPermissions();
  const [wasAsked, setWasAsked] = useState(false);
  const isNew = permission?.status === 'undetermined' && !wasAsked;

  useEffect(() => {
    if (isNew) void request().then(() => setWasAsked(true));
  }, [isNew, request]);

  // Who comes back may have allowed it in the phone's settings.
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => void (state === 'active' && read()));
    return () => subscription.remove();
  }, [read]);

  const canAsk = permission?.canAskAgain ?? false;
  return {
    isAllowed: permission && !isNew ? permission.granted : undefined,
    canAsk,
    ask: () => void (canAsk ? request() : Linking.openSettings()),
  };
};
