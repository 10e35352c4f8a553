/** Functions that are called when something happens. */
export class Listeners<News extends unknown[] = []> {
  private readonly all = new Set<(...news: News) => void>();

  /** Returns a function that ends the subscription. */
  add = (listener: (...news: News) => void): (() => void) => {
    this.all.add(listener);
    return () => void this.all.delete(listener);
  };

  /** Calls all listeners, except those that are added during this call. */
  tell(...news: News): void {
    [...this.all].forEach((listener) => listener(...news));
  }
}
