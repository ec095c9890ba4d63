// The quick checks: format, lint, types.
import { prepare, run } from './tools.mjs';

prepare();
run('oxfmt', ['--check', '.']);
run('oxlint', ['--deny-warnings']);
run('tsc', ['--noEmit']);
