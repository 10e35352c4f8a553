/** The time for each step of a transport. Nobody drives in this made-up company, so transports move on by themselves. */
export const stepTime = 20_000;

export interface Carried<State extends string> {
  status: State;
  /** The time of the next step. If undefined, the transport stands still. */
  movesAt?: number;
}

/** The time of the next step, for something that starts now. */
export const moving = () => ({ movesAt: Date.now() + stepTime });

/** Carries out all steps that are due. */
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
