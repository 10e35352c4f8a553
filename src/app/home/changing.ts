import { waitFor } from '@/components/overlay/waitFor';

/** How long a hurried hand takes for a second tap. */
const doubleTap = 400;

/**
 * Changes which pages are kept, and reads them again, one at a time. The second tap on a page would undo the first, however quick the
 * server is.
 */
export function changing(read: () => Promise<unknown>): (page: string | undefined, send: () => Promise<unknown>) => Promise<void> {
  let isChanging = false;
  let tapped: { page?: string; at: number } = { at: 0 };
  return async (page, send) => {
    if (isChanging || (tapped.page === page && Date.now() < tapped.at + doubleTap)) return;
    isChanging = true;
    tapped = { page, at: Date.now() };
    const isDone = await waitFor('正在保存中...', async () => {
      await send();
      await read();
    });
    // The server may have done it and its answer is lost: sent again, a page would be kept twice.
    if (!isDone) void read();
    isChanging = false;
  };
}
