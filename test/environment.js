const { setFlagsFromString } = require('node:v8');
const { runInNewContext } = require('node:vm');
const { testEnvironment } = require('jest-expo/android/jest-preset');

const Environment = require(testEnvironment);

setFlagsFromString('--expose-gc');
const collectGarbage = runInNewContext('gc');

// A worker that is done leaves at once: Node would first tidy up, for longer than jest waits. One that still holds a socket or a
// timer never comes here, and jest reports it.
if (process.send) process.once('beforeExit', () => process.exit(0));

module.exports = class extends Environment {
  async teardown() {
    await super.teardown();
    // Left alone, a worker grows to 1000 MB, and the run takes longer.
    if (process.memoryUsage().heapUsed > 300e6) collectGarbage();
  }
};
