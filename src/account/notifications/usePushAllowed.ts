import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { isPushAllowed } from '@/platform/push';

/** Whether the phone shows the app's messages; it may change in the phone's settings while the app is in the background. */
export function usePushAllowed(): boolean {
  const [isAllowed, setIsAllowed] = useState(false);
  useEffect(() => {
    const ask = () =>
      isPushAllowed().then(setIsAllowed, (error: unknown) => console.log('No answer about notifications', error));
    void ask();
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') void ask();
    });
    return () => subscription.remove();
  }, []);
  return isAllowed;
}
