import { useEffect, useState } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Returns true if the phone's screen reader is on. */
export function useIsScreenReaderOn(): boolean {
  const [isOn, setIsOn] = useState(false);
  useEffect(() => {
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', setIsOn);
    void AccessibilityInfo.isScreenReaderEnabled().then(setIsOn);
    return () => subscription.remove();
  }, []);
  return isOn;
}
