/** Those who want to hear of something. */
export class Listeners<News extends unknown[] = []> {
  private readonly all = new Set<(...news: News) => void>();

  /** Returns what ends the subscription. */
  add = (listener: (...news: News) => void): (() => void) => {
    this.all.add(listener);
    return () => void this.all.delete(listener);
  };

  /** Whoever comes while the others are told has missed it. */
  tell(...news: News): void {
    [...this.all].forEach((listener) => listener(...news));
  }
}
