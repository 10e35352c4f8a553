/** Runs steps one after the other, however close they were asked for. A failed one does not keep the next from running. */
export class Turns {
  private last?: Promise<void>;

  async run(step: () => Promise<void>): Promise<void> {
    const before = this.last?.catch(() => {});
    const turn = (async () => {
      await before;
      await step();
    })();
    this.last = turn;
    try {
      await turn;
    } finally {
      if (this.last === turn) this.last = undefined;
    }
  }

  /** Waits for what is under way, and rejects when that fails. */
  async done(): Promise<void> {
    await this.last;
  }
}
