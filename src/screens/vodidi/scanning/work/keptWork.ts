import { accountKey } from '@/core/accountKey';
import { store } from '@/core/unit/store';

/** Unfinished work on the device, separate for each company, account and kind of work. If it cannot be read, there is none. */
export function keptWork<Work>(screen: string, job: string) {
  const key = `scanning:${accountKey()}:${screen}:${job}`;
  return {
    read: async (): Promise<Work | undefined> => {
      try {
        return JSON.parse((await store.get(key)) ?? 'null') ?? undefined;
      } catch {
        return undefined;
      }
    },
    // oxlint-disable-next-line local/unknown-is-not-none -- the work goes on without a copy.
    write: (work: Work): Promise<void> => store.set(key, JSON.stringify(work)).catch(() => undefined),
    remove: (): Promise<void> => store.remove(key),
  };
}

/** The place of the first job with unfinished work on a screen, or -1. */
export const findUnfinished = async (screen: string, jobs: readonly { route: string }[]): Promise<number> =>
  (await Promise.all(jobs.map(({ route }) => keptWork(screen, route).read()))).findIndex(Boolean);
