// Checks format, lint rules and types. Runs all checks, even if one fails.
import { once } from 'node:events';
import { installPackages, start, exitWithError } from './tools.mjs';

const checks = {
  oxfmt: ['--check', '.'],
  oxlint: ['--deny-warnings'],
  tsc: ['--noEmit'],
};

installPackages();
const failed = [];
for (const [name, args] of Object.entries(checks)) {
  const [status] = await once(start(name, args), 'exit');
  if (status !== 0) failed.push(name);
}
if (failed.length > 0) exitWithError(`Failed: ${failed.join(', ')}`);
