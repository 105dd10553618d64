const { relative } = require('node:path');

/** Reports progress and failures of the unit tests to `npm test`, one line for each file. */
module.exports = class {
  onTestResult({ path }, { failureMessage }, { numTotalTestSuites, numPassedTestSuites, numFailedTestSuites }) {
    const file = relative(process.cwd(), path);
    const progress = { done: numPassedTestSuites + numFailedTestSuites, total: numTotalTestSuites };
    console.log(JSON.stringify({ progress, ...(failureMessage && { failure: failureMessage, again: file }) }));
  }
};
