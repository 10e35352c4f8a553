import { call } from '@/api/endpoint';
import { vodidiSale } from '@/api/vodidiSale';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';

/** The last question of each page, and whether it was answered. */
const questions = new WeakMap<Page, Promise<boolean>>();

async function isAnswered(page: Page): Promise<boolean> {
  try {
    const question = call(vodidiSale.checkUserSecrecy, { secrecyType: 'MONEY', secrecyModule: 'SALE_ORDER' });
    page.secrecyFlag = Boolean(await page.read(question));
    return true;
  } catch (reason) {
    unit.Toast.show(reason);
    return false;
  }
}

/** Asks whether money is kept from the page's user. It is until that is known. */
export function checkUserSecrecy(page: Page): Promise<boolean> {
  page.secrecyFlag = true;
  const question = isAnswered(page);
  questions.set(page, question);
  return question;
}

/** Hands documents on once that is known. After a failure they are shown without money, and the next reading asks again. */
export async function afterSecrecy<Doc>(docs: Doc[], page: Page): Promise<Doc[]> {
  const isKnown = await (questions.get(page) ?? checkUserSecrecy(page));
  if (!isKnown) questions.delete(page);
  return docs;
}

/** Money as the page's user may see it. */
export const moneyOn =
  ({ secrecyFlag }: Pick<Page, 'secrecyFlag'>) =>
  (text: string): string =>
    secrecyFlag ? '***' : text;
