const { TestEnvironment } = require('jest-environment-jsdom');
const { atFixedMoment } = require('./jest.clock');

/** A page, with what every browser has and the simulated one lacks. */
module.exports = class extends atFixedMoment(TestEnvironment) {
  async setup() {
    await super.setup();
    for (const name of ['fetch', 'Headers', 'Request', 'Response', 'TextEncoder', 'TextDecoder', 'structuredClone']) {
      this.global[name] = globalThis[name];
    }
    Object.assign(this.global.URL, { createObjectURL: () => 'blob:nothing', revokeObjectURL() {} });
    this.zone = process.env.TZ;
    // Tests have a copy of the process, which cannot travel.
    this.global.setTimeZone = (zone) => {
      process.env.TZ = zone;
    };
  }

  async teardown() {
    if (this.zone === undefined) delete process.env.TZ;
    else process.env.TZ = this.zone;
    await super.teardown();
  }
};
