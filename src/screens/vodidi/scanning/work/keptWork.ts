import { accountKey } from '@/core/accountKey';
import { Toast } from '@/core/overlay/Toast';
import { store } from '@/core/unit/store';

/** Unfinished work on the device, separate for each company, account and kind of work. If it cannot be read, there is none. */
export function keptWork<Work>(screen: string, job: string) {
  const key = `scanning:${accountKey()}:${screen}:${job}`;
  let isKept = true;
  return {
    read: async (): Promise<Work | undefined> => {
      try {
        return JSON.parse((await store.get(key)) ?? 'null') ?? undefined;
      } catch {
        return undefined;
      }
    },
    async write(work: Work): Promise<void> {
      const wasKept = isKept;
      isKept = await store.set(key, JSON.stringify(work));
      if (wasKept && !isKept) Toast.show('手机存储空间不足，关闭应用后扫描内容会丢失', { duration: Toast.durations.LONG });
    },
    remove: (): Promise<void> => store.remove(key),
  };
}

/** The place of the first job with unfinished work on a screen, or -1. */
export const findUnfinished = async (screen: string, jobs: readonly { route: string }[]): Promise<number> =>
  (await Promise.all(jobs.map(({ route }) => keptWork(screen, route).read()))).findIndex(Boolean);
