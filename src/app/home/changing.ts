import { behindWait } from '@/components/overlay/waitFor';
import { beforeLeaving } from '@/components/page/beforeLeaving';
import type { PageProps } from '@/components/page/pageProps';
import { Listeners } from '@/core/Listeners';
import { unit } from '@/core/unit';

/** How long a hurried hand takes for a second tap. */
const doubleTap = 400;

/**
 * Changes which pages are kept, one after the other, and reads them again. Presses on other pages wait for their turn. The second tap on
 * a page would undo the first, however quick the server is.
 */
export class Changes {
  private pages = new Set<string | undefined>();
  private last: Promise<void> = Promise.resolve();
  private tapped: { page?: string; at: number } = { at: 0 };
  private listeners = new Listeners();
  private endGuard = (): void => {};

  constructor(
    private screen: Pick<PageProps, 'navigation'>,
    private read: () => Promise<unknown>,
  ) {}

  /** Hears when a page begins to be changed, and when that is over. Returns what ends this. */
  listen = this.listeners.add;

  isChanging = (page?: string): boolean => this.pages.has(page);

  make = (page: string | undefined, send: () => Promise<unknown>): void => {
    const { tapped, pages } = this;
    if (pages.has(page) || (tapped.page === page && Date.now() < tapped.at + doubleTap)) return;
    this.tapped = { page, at: Date.now() };
    // The screen behind this one reads them when it is seen again.
    if (!pages.size) this.endGuard = beforeLeaving(this.screen, this.finish);
    pages.add(page);
    this.listeners.tell();
    this.last = this.last.then(async () => {
      await send().catch(unit.Toast.show);
      // After a failure, too: the server may have done it and its answer is lost. Sent again, a page would be kept twice.
      await this.read();
      pages.delete(page);
      if (!pages.size) this.endGuard();
      this.listeners.tell();
    });
  };

  private finish = async (): Promise<boolean> => {
    await behindWait('正在保存中...', () => this.last);
    return true;
  };
}
