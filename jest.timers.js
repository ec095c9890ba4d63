// Stops the timers that a test file leaves behind. They would keep Node running, or fail during the next file.
const timers = new Set();
for (const name of ['setInterval', 'setTimeout']) {
  const startTimer = global[name];
  global[name] = (...args) => {
    const timer = startTimer(...args);
    timer.unref?.();
    timers.add(timer);
    return timer;
  };
}
afterAll(() => timers.forEach((timer) => clearTimeout(timer)));
