import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { isPushAllowed } from '@/platform/push';

/** Returns true if the phone shows the app's push messages. Checks again when the app returns from the background. */
export function usePushAllowed(): boolean {
  const [isAllowed, setIsAllowed] = useState(false);
  useEffect(() => {
    const checkPermission = () =>
      isPushAllowed().then(setIsAllowed, (error: unknown) =>
        console.log("Can't check the permission for push messages", error),
      );
    void checkPermission();
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') void checkPermission();
    });
    return () => subscription.remove();
  }, []);
  return isAllowed;
}
