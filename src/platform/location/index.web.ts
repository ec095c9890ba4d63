/*
 * Finds the position with the browser's geolocation and turns its callbacks into a promise, whose
 * errors carry the browser's message.
 */
import { POSITION_TIMEOUT } from './timeout';
import type { GetPosition, Position } from './types';

const findPosition = () =>
  new Promise<Position>((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      ({ message }) => reject(new Error(message)),
      { maximumAge: 60_000, timeout: POSITION_TIMEOUT },
    );
  });

/** Browsers ask for permission themselves. */
export const getPosition: GetPosition = async ({ asks = true } = {}) => {
  // With `asks`, the query is skipped and the browser may show its question. Without it, the state
  // "prompt" also rejects, so that no question appears.
  const { state } = asks ? { state: 'granted' } : await navigator.permissions.query({ name: 'geolocation' });
  if (state !== 'granted') throw new Error('No permission to find the position');
  return findPosition();
};
