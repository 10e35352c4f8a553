import { waitFor } from '@/components/overlay/waitFor';

/** Changes an arrangement and reads it again, one at a time. The second tap of a double one would undo the first, however quick the server is. */
export function changing(read: () => Promise<unknown>): (send: () => Promise<unknown>) => Promise<void> {
  let isChanging = false;
  return async (send) => {
    if (isChanging) return;
    isChanging = true;
    const doubleTap = new Promise((resolve) => setTimeout(resolve, 400));
    const isDone = await waitFor('正在保存中...', async () => {
      await send();
      await read();
    });
    // The server may have done it and its answer is lost: sent again, a page would be kept twice.
    if (!isDone) void read();
    await doubleTap;
    isChanging = false;
  };
}
