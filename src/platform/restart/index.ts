import { reloadAppAsync } from 'expo';
import { storage } from '@/platform/storage';

const RESTARTED = 'restarted';

/** Restarts the app's JavaScript. */
export async function restartApp(): Promise<void> {
  await storage.write({ [RESTARTED]: 'true' }).catch((error: unknown) => console.warn('Restart not saved', error));
  await reloadAppAsync('Restarted after a crash');
}

/** Returns true once after `restartApp`. */
export async function consumeRestartFlag(): Promise<boolean> {
  const { [RESTARTED]: restarted } = await storage.readAll([RESTARTED]);
  if (restarted) await storage.remove([RESTARTED]);
  return Boolean(restarted);
}
