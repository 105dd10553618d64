const { relative } = require('node:path');

/** Tells `npm test` how far the unit tests are, and which of them fail. A line for each. */
module.exports = class {
  onTestResult({ path }, { failureMessage }, { numTotalTestSuites, numPassedTestSuites, numFailedTestSuites }) {
    const file = relative(process.cwd(), path);
    const progress = { done: numPassedTestSuites + numFailedTestSuites, total: numTotalTestSuites };
    console.log(JSON.stringify({ progress, ...(failureMessage && { failure: failureMessage, again: file }) }));
  }
};
