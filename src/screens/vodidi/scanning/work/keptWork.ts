import { appStore } from '@/core/store/appStore';
import { store } from '@/core/unit/store';

/** Unfinished work on the device: each company, account and kind of work has its own. What cannot be read counts as none. */
export function keptWork<Work>(screen: string, job: string) {
  const { cid = '', uname = '' } = appStore.getState().account.userInfo;
  const key = `scanning:${cid}:${uname}:${screen}:${job}`;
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

/** The place of the first job that was left unfinished on a screen; -1 when there is none. */
export const findUnfinished = async (screen: string, jobs: readonly { route: string }[]): Promise<number> =>
  (await Promise.all(jobs.map(({ route }) => keptWork(screen, route).read()))).findIndex(Boolean);
