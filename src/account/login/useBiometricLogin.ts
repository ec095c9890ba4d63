import { useEffect, useRef, useState } from 'react';
import { useIsAppInBackground } from '@/app/router/useIsVisible';
import { biometrics } from '@/platform/biometrics';
import { strings } from '@/ui/texts';

/** Asks for a fingerprint or a face. Resolves to true if the phone confirms the customer's identity. */
export const confirmByBiometrics = (): Promise<boolean> =>
  biometrics.confirm({
    title: strings('touchID.authenticationRequired'),
    description: strings('touchID.touchSensor'),
    cancel: strings('button.cancel'),
  });

type Sensor = Awaited<ReturnType<typeof biometrics.getSensorType>>;

/**
 * Returns the phone's kind of sensor, or `undefined` without a usable one. Checks again when the customer returns to the
 * app: they may have added a fingerprint in the phone's settings.
 */
export function useBiometricSensor(): Sensor {
  const [sensor, setSensor] = useState<Sensor>();
  const isAway = useIsAppInBackground();
  useEffect(() => {
    if (!isAway) void biometrics.getSensorType().then(setSensor);
  }, [isAway]);
  return sensor;
}

/**
 * Logs in with the remembered password after a fingerprint or face. Asks for the fingerprint or face once
 * automatically, then whenever `prompt` is called. `sensor` is the phone's kind of sensor, or `undefined` without a
 * usable sensor or a remembered password.
 */
export function useBiometricLogin(password: string, logIn: (password: string) => void) {
  const sensor = useBiometricSensor();
  const hasPrompted = useRef(false);

  const prompt = async () => {
    if (await confirmByBiometrics()) logIn(password);
  };

  useEffect(() => {
    if (!password || !sensor || hasPrompted.current) return;
    hasPrompted.current = true;
    void prompt();
  });

  return { sensor: password ? sensor : undefined, prompt: () => void prompt() };
}
