import { saidByList } from '@/core/overlay/unread';
import type { Kind } from './kind';
import type { Page } from './operation';

/** Hands an answer on once the kind's `prepare` is done as well. If that fails, it is tried again with the next answer. */
export function onceReady({ prepare }: Kind, page: Page): <Answer>(answer: Promise<Answer>) => Promise<Answer> {
  let prepared: Promise<unknown> | undefined;
  return async (answer) => {
    prepared ??= prepare?.(page).catch((reason: unknown) => {
      prepared = undefined;
      throw reason;
    });
    await Promise.all([answer, prepared]);
    saidByList();
    return answer;
  };
}
