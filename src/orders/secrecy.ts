import { call } from '@/api/endpoint';
import { vodidiSale } from '@/api/vodidiSale';
import { tellUnread } from '@/core/overlay/unread';
import type { Page } from '@/documents/operation';

/** What each page has asked the server last. A question that failed is asked again. */
const questions = new WeakMap<Page, Promise<void>>();

/** Asks whether the page's user may see money. Until the answer comes, they see none. */
export function checkUserSecrecy(page: Page): Promise<void> {
  page.secrecyFlag = true;
  const question = page.read(call(vodidiSale.checkUserSecrecy, { secrecyType: 'MONEY', secrecyModule: 'SALE_ORDER' })).then(
    (isSecret) => void (page.secrecyFlag = Boolean(isSecret)),
    (reason) => {
      questions.delete(page);
      tellUnread(reason);
    },
  );
  questions.set(page, question);
  return question;
}

/** Hands documents on once it is known whether their money may be seen. After a failure it isn't shown, and the next reading asks again. */
export async function afterSecrecy<Doc>(docs: Doc[], page: Page): Promise<Doc[]> {
  await (questions.get(page) ?? checkUserSecrecy(page));
  return docs;
}

/** Money as the page's user may see it. */
export const moneyOn =
  ({ secrecyFlag }: Pick<Page, 'secrecyFlag'>) =>
  (text: string): string =>
    secrecyFlag ? '***' : text;
