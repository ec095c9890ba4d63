const { testEnvironment } = require('jest-expo/jest-preset');
const { require: load } = require('tsx/cjs/api');

const Phone = require(testEnvironment);
const { startSandbox } = load('../sandbox/server.ts', __filename);
const { limitToPhone } = load('./engine.ts', __filename);

/** A phone with what jest's one lacks, a network and a backend of its own in it, and without what phones lack. */
module.exports = class PhoneWithNetwork extends Phone {
  async setup() {
    await super.setup();
    limitToPhone(this.getVmContext());
    // The app's clocks go on as long as the phone does, and not a moment longer.
    for (const name of ['setInterval', 'setTimeout']) {
      const startClock = this.global[name];
      this.global[name] = (run, ...given) => startClock((...parts) => !this.isOver && run(...parts), ...given).unref();
    }
    this.sandbox = await startSandbox({ port: 0, quiet: true });
    this.global.network = {
      backend: this.sandbox.address,
      // Node doesn't know the phone's signals, which break a request off.
      fetch: (address, options) => fetch(address, { ...options, signal: undefined }),
    };
  }

  async teardown() {
    this.isOver = true;
    await this.sandbox?.stop();
    await super.teardown();
  }
};
