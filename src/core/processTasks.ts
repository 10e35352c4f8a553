export interface TaskRunner<Result> {
  /** Begins, or goes on after a pause. Resolves with all results in order once the last task has ended. */
  start: () => Promise<Result[]>;
  /** Lets the task under way finish and begins no other. */
  pause: () => void;
}

/** Runs tasks strictly one after another. The first failure ends the run for good. */
export function processTasks<Result>(...tasks: (() => Promise<Result>)[]): TaskRunner<Result> {
  const results: Result[] = [];
  let isRunning = false;
  let isBusy = false;
  let outcome: (() => Promise<Result[]>) | undefined;
  /** Settles the promise of the latest start. */
  let settle: (outcome: Promise<Result[]>) => void;

  function end(reached: () => Promise<Result[]>): void {
    isRunning = false;
    outcome = reached;
    settle(reached());
  }

  async function run(): Promise<void> {
    isBusy = true;
    try {
      while (isRunning && results.length < tasks.length) results.push(await tasks[results.length]!());
      if (results.length === tasks.length) end(() => Promise.resolve(results));
    } catch (error) {
      end(() => Promise.reject(error));
    }
    isBusy = false;
  }

  return {
    start: () =>
      outcome?.() ??
      new Promise((resolve) => {
        if (isRunning) return;
        isRunning = true;
        settle = resolve;
        // After a short pause the earlier run may still wait for its task: it then simply goes on.
        if (!isBusy) void run();
      }),
    pause: () => {
      isRunning = false;
    },
  };
}
