import { appStore } from '@/core/store/appStore';
import { store } from '@/core/unit/store';

/** Unfinished work on the device: each company, account and kind of work has its own. What cannot be read counts as none. */
export function keptWork<Work>(job: string) {
  const { cid = '', uname = '' } = appStore.getState().account.userInfo;
  const key = `scanning:${cid}:${uname}:${job}`;
  return {
    read: async (): Promise<Work | undefined> => {
      try {
        return JSON.parse((await store.get(key)) ?? 'null') ?? undefined;
      } catch {
        return undefined;
      }
    },
    write: (work: Work): Promise<void> => store.set(key, JSON.stringify(work)).catch(() => undefined),
    remove: (): Promise<void> => store.remove(key),
  };
}
