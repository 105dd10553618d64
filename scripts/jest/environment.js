const { TestEnvironment } = require('jest-environment-jsdom');
const { atFixedMoment } = require('./clock');

/** jsdom, with the functions that it lacks and every browser has. */
module.exports = class extends atFixedMoment(TestEnvironment) {
  async setup() {
    await super.setup();
    for (const name of ['fetch', 'Headers', 'Request', 'Response', 'TextEncoder', 'TextDecoder', 'structuredClone']) {
      this.global[name] = globalThis[name];
    }
    Object.assign(this.global.URL, { createObjectURL: () => 'blob:nothing', revokeObjectURL() {} });
    this.zone = process.env.TZ;
    // Tests get a copy of `process`, and changing the zone there has no effect.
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
