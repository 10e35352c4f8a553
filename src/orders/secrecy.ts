import { call } from '@/api/endpoint';
import { vodidiSale } from '@/api/vodidiSale';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';

/** Finds out whether money is kept from the page's user. */
export async function checkUserSecrecy(page: Page): Promise<void> {
  const question = call(vodidiSale.checkUserSecrecy, { secrecyType: 'MONEY', secrecyModule: 'SALE_ORDER' });
  try {
    page.secrecyFlag = Boolean(await page.read(question));
  } catch (message) {
    page.secrecyFlag = false;
    unit.Toast.show(message);
  }
}

/** Money as the page's user may see it. */
export const moneyOn =
  ({ secrecyFlag }: Pick<Page, 'secrecyFlag'>) =>
  (text: string): string =>
    secrecyFlag ? '***' : text;
