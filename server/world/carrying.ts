/** Nobody drives at the made-up company: what was called for moves on by itself, a step each time that this long has passed. */
export const stepTime = 20_000;

export interface Carried<State extends string> {
  status: State;
  /** When it takes its next step. What has none stays where it is. */
  movesAt?: number;
}

/** Starts something on its way. */
export const moving = () => ({ movesAt: Date.now() + stepTime });

/** Lets everything take the steps that are due by now. */
export function carry<Work extends Carried<string>>(
  all: Work[],
  next: { [From in Work['status']]?: Work['status'] },
  onStep: (work: Work) => void = () => {},
): void {
  for (const work of all) {
    while (work.movesAt !== undefined && work.movesAt <= Date.now()) {
      const state = next[work.status as Work['status']];
      if (!state) break;
      work.status = state;
      work.movesAt += stepTime;
      onStep(work);
    }
  }
}
