/*
 * Combines the phone's camera permission with the question to new customers. An effect asks them
 * once, and another reads the permission again whenever the app becomes active.
 */
import { useCameraPermissions } from 'expo-camera';
import { useEffect, useState } from 'react';
import { AppState, Linking } from 'react-native';
import type { UseCameraAccess } from './types';

export const useCameraAccess: UseCameraAccess = () => {
  const [permission, request, refresh] = useCameraPermissions();
  // Ends the `undefined` state after the request, even if the status is still undetermined, and
  // prevents a second automatic question.
  const [wasAsked, setWasAsked] = useState(false);
  const isNew = permission?.status === 'undetermined' && !wasAsked;

  useEffect(() => {
    if (isNew) void request().then(() => setWasAsked(true));
  }, [isNew, request]);

  // The customer may have allowed the camera in the phone's settings meanwhile.
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => void (state === 'active' && refresh()));
    return () => subscription.remove();
  }, [refresh]);

  // Also false while the permission is still loading.
  const canAsk = permission?.canAskAgain ?? false;
  return {
    isAllowed: permission && !isNew ? permission.granted : undefined,
    canAsk,
    requestAccess: () => void (canAsk ? request() : Linking.openSettings()),
  };
};
