/** Measures how long a course is studied in one visit, and the position in its film. */
export class StudyTime {
  /** The time of study in whole seconds. */
  watched = 0;
  private timer?: ReturnType<typeof setInterval>;
  private reached: number;
  private hasEnded = false;

  /** `from` is the position in seconds at which the film was left last. */
  constructor(private from: number) {
    this.reached = from;
  }

  start = (): void => {
    this.timer ??= setInterval(() => (this.watched += 1), 1000);
  };

  stop = (): void => {
    clearInterval(this.timer);
    this.timer = undefined;
  };

  play(): void {
    this.hasEnded = false;
    this.start();
  }

  reach = (second: number): void => {
    if (!this.hasEnded) this.reached = Math.floor(second);
  };

  /** Ends at the length that the server names, since players may measure another one. */
  end(length?: number): void {
    this.stop();
    this.hasEnded = true;
    this.reached = length || this.reached;
  }

  /** The visit goes on after it was sent: only what follows is still to be told. */
  saved(): void {
    this.from = this.position;
    this.watched = 0;
  }

  /** The position in the film. Until it is played, that is the old one: the player needs a moment to get there. */
  get position(): number {
    return this.watched ? this.reached : this.from;
  }
}
