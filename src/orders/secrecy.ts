import { call } from '@/api/endpoint';
import { vodidiSale } from '@/api/vodidiSale';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';

/** The last question of each page. One that failed is none. */
const questions = new WeakMap<Page, Promise<void>>();

/** Asks whether money is kept from the page's user. It is until that is known. */
export function checkUserSecrecy(page: Page): Promise<void> {
  page.secrecyFlag = true;
  const question = page.read(call(vodidiSale.checkUserSecrecy, { secrecyType: 'MONEY', secrecyModule: 'SALE_ORDER' })).then(
    (isSecret) => void (page.secrecyFlag = Boolean(isSecret)),
    (reason) => {
      questions.delete(page);
      unit.Toast.show(reason);
    },
  );
  questions.set(page, question);
  return question;
}

/** Hands documents on once that is known. After a failure they are shown without money, and the next reading asks again. */
export async function afterSecrecy<Doc>(docs: Doc[], page: Page): Promise<Doc[]> {
  await (questions.get(page) ?? checkUserSecrecy(page));
  return docs;
}

/** Money as the page's user may see it. */
export const moneyOn =
  ({ secrecyFlag }: Pick<Page, 'secrecyFlag'>) =>
  (text: string): string =>
    secrecyFlag ? '***' : text;
