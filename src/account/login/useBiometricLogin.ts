import { useEffect, useRef, useState } from 'react';
import { biometrics } from '@/platform/biometrics';
import { strings } from '@/ui/texts';

/** Asks the phone's owner for a finger or a face. */
export const confirmByBiometrics = (): Promise<boolean> =>
  biometrics.confirm({
    title: strings('touchID.authenticationRequired'),
    description: strings('touchID.touchSensor'),
    cancel: strings('button.cancel'),
  });

type Sensor = Awaited<ReturnType<typeof biometrics.find>>;

/**
 * The login with a password that this device remembers. It asks by itself as soon as there is a password, once;
 * `sensor` says what the button may offer.
 */
export function useBiometricLogin(password: string, logIn: (password: string) => void) {
  const [sensor, setSensor] = useState<Sensor>();
  const wasAsked = useRef(false);

  const ask = async () => {
    if (await confirmByBiometrics()) logIn(password);
  };

  useEffect(() => {
    void biometrics.find().then(setSensor);
  }, []);

  useEffect(() => {
    if (!password || !sensor || wasAsked.current) return;
    wasAsked.current = true;
    void ask();
  });

  return { sensor: password ? sensor : undefined, ask: () => void ask() };
}
