import type { RequestPermission } from './types';

/** Browsers ask automatically when a service is first used. */
export const requestPermission: RequestPermission = async () => 'granted';
