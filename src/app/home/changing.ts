import { behindWait } from '@/components/overlay/waitFor';
import { beforeLeaving } from '@/components/page/beforeLeaving';
import type { PageProps } from '@/components/page/pageProps';
import { Listeners } from '@/core/Listeners';
import { unit } from '@/core/unit';

/** Two taps on a page within so many milliseconds count as one. */
const doubleTap = 400;

/**
 * Sends changes of the user's chosen pages one after the other, and reads the pages again. Presses on other pages wait for their turn. A
 * quick second tap on the same page is ignored, because it would undo the first.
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

  /** Adds a listener for the start and the end of each change. The returned function removes it. */
  listen = this.listeners.add;

  isChanging = (page?: string): boolean => this.pages.has(page);

  make = (page: string | undefined, send: () => Promise<unknown>): void => {
    const { tapped, pages } = this;
    if (pages.has(page) || (tapped.page === page && Date.now() < tapped.at + doubleTap)) return;
    this.tapped = { page, at: Date.now() };
    // The screen can only be left when all changes are saved: the screen behind it reads the pages when it is seen again.
    if (!pages.size) this.endGuard = beforeLeaving(this.screen, this.finish);
    pages.add(page);
    this.listeners.tell();
    this.last = this.last.then(async () => {
      await send().catch(unit.Toast.show);
      // Also after a failure: maybe only the server's answer was lost. If the user tried again, the page would be there twice.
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
