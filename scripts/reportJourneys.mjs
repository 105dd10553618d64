import { relative } from 'node:path';

const fromHere = (path) => relative(process.cwd(), path);

/** The error, with the lines of the journey around it and a screenshot. */
const failureOf = ({ errors, attachments }) =>
  [
    ...errors.flatMap(({ message, stack, snippet }) => [stack ?? message, snippet]),
    ...attachments.filter(({ name }) => name === 'screenshot').map(({ path }) => `Screenshot: ${fromHere(path)}`),
  ]
    .filter(Boolean)
    .join('\n\n');

/** Reports progress and failures of the journeys to `npm test`, one line for each journey. */
export default class {
  done = 0;

  onBegin(_config, suite) {
    this.total = suite.allTests().length;
  }

  onError({ message, stack }) {
    console.log(stack ?? message);
  }

  onTestEnd(test, result) {
    const isTriedAgain = result.status !== test.expectedStatus && result.retry < test.retries;
    if (isTriedAgain && result.status !== 'skipped') return;
    this.done += 1;
    const place = `${fromHere(test.location.file)}:${test.location.line}`;
    const project = test.parent.project().name;
    const name = `${place} (${project}) ${test.title}`;
    const news = {
      unexpected: { failure: `${name}\n\n${failureOf(result)}`, again: `${place} --project=${project}` },
      flaky: { note: `Passed only when tried again: ${name}` },
    };
    console.log(JSON.stringify({ progress: { done: this.done, total: this.total }, ...news[test.outcome()] }));
  }
}
