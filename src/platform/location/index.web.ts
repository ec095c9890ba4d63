import { LIMIT } from './limit';
import type { ReadPosition } from './types';

export const readPosition: ReadPosition = () =>
  new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      ({ message }) => reject(new Error(message)),
      { maximumAge: 60_000, timeout: LIMIT },
    );
  });
