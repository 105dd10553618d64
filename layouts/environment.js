const PhoneEnvironment = require('../scripts/jest/phoneEnvironment');

/** The environment of phone tests, with the engine that lays out React Native's views. Jest itself can't load it. */
module.exports = class extends PhoneEnvironment {
  async setup() {
    await super.setup();
    const { loadYoga } = await import('yoga-layout/load');
    this.global.yoga = await loadYoga();
  }
};
