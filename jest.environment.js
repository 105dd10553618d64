const { TestEnvironment } = require('jest-environment-jsdom');

/** A page, with what every browser has and the simulated one lacks. */
module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    for (const name of ['fetch', 'Headers', 'Request', 'Response', 'TextEncoder', 'TextDecoder', 'structuredClone']) {
      this.global[name] = globalThis[name];
    }
    // A page has a process of its own, which the clock does not listen to.
    this.global.travelTo = (timeZone) => {
      process.env.TZ = timeZone;
    };
  }
};
