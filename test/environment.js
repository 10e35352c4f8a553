const { setFlagsFromString } = require('node:v8');
const { runInNewContext } = require('node:vm');
const { testEnvironment } = require('jest-expo/android/jest-preset');

const Environment = require(testEnvironment);

setFlagsFromString('--expose-gc');
const collectGarbage = runInNewContext('gc');

// A finished worker exits at once. Node would clean up first, for longer than jest waits. A worker that still holds a socket or a
// timer never comes here, and jest reports it.
if (process.send) process.once('beforeExit', () => process.exit(0));

module.exports = class extends Environment {
  async teardown() {
    await super.teardown();
    // Without this, a worker grows to 1000 MB, and the run takes longer.
    if (process.memoryUsage().heapUsed > 300e6) collectGarbage();
  }
};
