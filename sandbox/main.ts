/*
 * Starts the sandbox on SANDBOX_PORT, else the port in BASE_URL, else 4600; a failed start exits
 * with status 1.
 */
import { readSettings } from '../settings';
import { startSandbox } from './server';

const { SANDBOX_PORT, SANDBOX_HOST } = process.env;
const port = Number(SANDBOX_PORT ?? (new URL(readSettings(process.env).BASE_URL).port || 4600));

startSandbox({ port, host: SANDBOX_HOST }).catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
