const SECONDS_BETWEEN_LINES = 20;

/**
 * Shows the progress of `npm test`. A terminal has one line for it, which is updated; a log gets a new line now and
 * then.
 */
export function createProgress() {
  const { stdout } = process;
  const running = new Map();

  const summary = () =>
    [...running].map(([name, { done, total }]) => (total ? `${name} ${done}/${total}` : name)).join(', ');
  const clear = () => stdout.isTTY && stdout.write('\r\x1b[K');
  const draw = () => running.size > 0 && stdout.write(`\r\x1b[K… ${summary()}`.slice(0, stdout.columns + 3));

  function print(text) {
    clear();
    console.log(text);
  }

  if (stdout.isTTY) setInterval(draw, 500).unref();
  else setInterval(() => running.size > 0 && print(`… ${summary()}`), SECONDS_BETWEEN_LINES * 1000).unref();

  function showFailure(text, again) {
    // Without "--", npm would read the options itself.
    const command = again.includes(' --') ? `npm test -- ${again}` : `npm test ${again}`;
    print(`\n${text.trim()}\n\nTo run it again alone: ${command}\n`);
  }

  return {
    begin: (name) => void running.set(name, { started: Date.now(), failures: 0 }),

    /** Reads the lines of a tool that reports one test after the other, and shows failures immediately. */
    listenTo: (name) => (line) => {
      if (!line.startsWith('{"progress":')) return false;
      const { progress, failure, note, again } = JSON.parse(line);
      const step = running.get(name);
      Object.assign(step, progress);
      if (note) print(`  ${note}`);
      if (failure) {
        step.failures += 1;
        showFailure(failure, `${name} ${again}`);
      }
      return true;
    },

    end(name, sign, failure) {
      const { started, failures, total } = running.get(name);
      running.delete(name);
      // If failures of single tests have already been shown, the step often has no further output.
      if (failure && (failure.output || failures === 0)) showFailure(failure.output, failure.again);
      const tests = total ? `${total} ${name.startsWith('journeys') ? 'journeys' : 'files'}, ` : '';
      print(`${sign} ${name} (${tests}${Math.round((Date.now() - started) / 1000)} s)`);
    },
  };
}
