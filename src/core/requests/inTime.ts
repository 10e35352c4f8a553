/** Rejects with `late` if the whole answer takes too long, not only its head. An abort is not enough: iPhones go on reading the body. */
export function inTime<Answer>(patience: number, late: string, work: (signal: AbortSignal) => Promise<Answer>): Promise<Answer> {
  const controller = new AbortController();
  let timer: ReturnType<typeof setTimeout>;
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(late);
      controller.abort();
    }, patience);
  });
  return Promise.race([work(controller.signal), timeout]).finally(() => clearTimeout(timer));
}
