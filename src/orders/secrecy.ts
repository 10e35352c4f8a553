import { call } from '@/api/endpoint';
import { vodidiSale } from '@/api/vodidiSale';
import type { Page } from '@/documents/operation';

/** Finds out whether money is kept from the page's user. It is until that is known. */
export async function checkUserSecrecy(page: Page): Promise<void> {
  page.secrecyFlag = true;
  const question = call(vodidiSale.checkUserSecrecy, { secrecyType: 'MONEY', secrecyModule: 'SALE_ORDER' });
  page.secrecyFlag = Boolean(await page.read(question));
}

/** Money as the page's user may see it. */
export const moneyOn =
  ({ secrecyFlag }: Pick<Page, 'secrecyFlag'>) =>
  (text: string): string =>
    secrecyFlag ? '***' : text;
