const { testEnvironment } = require('jest-expo/jest-preset');
const { require: load } = require('tsx/cjs/api');

const Phone = require(testEnvironment);
const { startSandbox } = load('../sandbox/server.ts', __filename);
const { limitToPhone } = load('./engine.ts', __filename);

/**
 * Jest's environment for React Native, with a network and a sandbox backend. `limitToPhone` removes built-ins that
 * phones lack.
 */
module.exports = class PhoneWithNetwork extends Phone {
  async setup() {
    await super.setup();
    limitToPhone(this.getVmContext());
    // When the tests are over, the app's timers do nothing, and don't keep Jest running.
    for (const name of ['setInterval', 'setTimeout']) {
      const startTimer = this.global[name];
      this.global[name] = (run, ...rest) => startTimer((...args) => !this.isOver && run(...args), ...rest).unref();
    }
    this.sandbox = await startSandbox({ port: 0, quiet: true });
    this.global.network = {
      backend: this.sandbox.address,
      // Node's fetch rejects the AbortSignal of React Native.
      fetch: (address, options) => fetch(address, { ...options, signal: undefined }),
    };
  }

  async teardown() {
    this.isOver = true;
    await this.sandbox?.stop();
    await super.teardown();
  }
};
