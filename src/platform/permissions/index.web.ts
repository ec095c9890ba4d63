import type { RequestPermission } from './types';

/** The browser asks by itself when a service is first used. */
export const requestPermission: RequestPermission = async () => 'granted';
