const { millisecondsUntil, MOMENT, turnClock } = require('../../e2e/moment');

const ahead = millisecondsUntil(MOMENT);

/** The same environment, but with a clock that starts at the tests' fixed moment. */
exports.atFixedMoment = (Environment) =>
  class extends Environment {
    async setup() {
      await super.setup();
      turnClock(ahead, this.global);
      // Fake timers would otherwise start at the real time.
      const timers = this.fakeTimersModern;
      const useFakeTimers = timers.useFakeTimers.bind(timers);
      timers.useFakeTimers = (config) => useFakeTimers({ now: Date.now() + ahead, ...config });
    }
  };
