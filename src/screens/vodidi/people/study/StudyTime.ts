/** How long a course is studied in one visit, and where its film is. */
export class StudyTime {
  /** Whole seconds. */
  watched = 0;
  private timer?: ReturnType<typeof setInterval>;
  private reached: number;
  private hasEnded = false;

  /** `from` is the second at which the film was left the last time. */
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

  /** The film was seen to its end, which is where the server says: players may measure it otherwise. */
  end(length?: number): void {
    this.stop();
    this.hasEnded = true;
    this.reached = length || this.reached;
  }

  /** A film that was not played stays where it was left: its player is on its way there for a moment. */
  get position(): number {
    return this.watched ? this.reached : this.from;
  }
}
