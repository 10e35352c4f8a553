/** The whole answer has to arrive in time, not only its head. iPhones leave a body's reading open after an abort: that alone ends nothing. */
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
