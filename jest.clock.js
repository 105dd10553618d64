const { millisecondsUntil, MOMENT, turnClock } = require('./e2e/moment');

const ahead = millisecondsUntil(MOMENT);
// Simulated timers take their first moment from the test's process.
turnClock(ahead);

/** The same surroundings, in which time starts at a fixed moment. */
exports.atFixedMoment = (Environment) =>
  class extends Environment {
    async setup() {
      await super.setup();
      turnClock(ahead, this.global);
    }
  };
