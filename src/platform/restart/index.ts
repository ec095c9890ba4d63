import { reloadAppAsync } from 'expo';

/** Starts the app anew from its entry point. */
export const restart = (): Promise<void> => reloadAppAsync('Restarted after a crash');
