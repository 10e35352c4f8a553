import { call } from '@/api/endpoint';
import { vodidiSale } from '@/api/vodidiSale';
import type { ProductLine } from '@/components/card/KtProductItem';
import { tellUnread } from '@/core/overlay/unread';
import { type Amount, yuan } from '@/core/unit/money';
import type { Drawing, Kind, Tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';

/** A page with money of sales orders. */
type Asking = Pick<Page, 'secrecyFlag' | 'read'>;

/** What each page has asked the server last. A question that failed is asked again. */
const questions = new WeakMap<Asking, Promise<void>>();

/** Asks whether the page's user may see money. Until the answer comes, they see none. */
export function checkUserSecrecy(page: Asking): Promise<void> {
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
export async function afterSecrecy<Doc>(docs: Doc[], page: Asking): Promise<Doc[]> {
  await (questions.get(page) ?? checkUserSecrecy(page));
  return docs;
}

/** Money as the page's user may see it by the time it is drawn. */
export const moneyOn =
  (page: Pick<Page, 'secrecyFlag'>) =>
  (text: string): string =>
    page.secrecyFlag ? '***' : text;

/** The same for a dialog, which can open before the answer has come. After a failure, this asks again. */
export function moneyInDialog(page: Page): ReturnType<typeof moneyOn> {
  void afterSecrecy([], page);
  return moneyOn(page);
}

/** An amount as the page's user may see it. */
export const yuanOn =
  (page: Pick<Page, 'secrecyFlag'>) =>
  (amount: Amount): string =>
    moneyOn(page)(yuan(amount) ?? '-');

/** Goods with their price as the page's user may see it. */
export const goodsOn =
  (page: Pick<Page, 'secrecyFlag'>) =>
  (line: ProductLine): ProductLine =>
    page.secrecyFlag ? { ...line, price: undefined, disPrice: moneyOn(page)('') } : line;

/**
 * A kind whose documents show what sales orders cost. The prices of their goods are hidden from whoever may not see them; all other money goes
 * through `moneyOn`.
 */
export function withSecrecy<Doc>(kind: Kind<Doc>): Kind<Doc> {
  const completing =
    (complete: Tab<Doc>['complete']) =>
    async (docs: Doc[], page: Page): Promise<Doc[]> =>
      afterSecrecy((await complete?.(docs, page)) ?? docs, page);
  const hiding = ({ lines }: Drawing<Doc>): Drawing<Doc> => (lines ? { lines: (doc, page) => lines(doc, page).map(goodsOn(page)) } : {});
  return {
    ...kind,
    prepare: async (page) => {
      void checkUserSecrecy(page);
      await kind.prepare?.(page);
    },
    tabs: kind.tabs.map(({ onDetail = {}, ...tab }) => ({
      ...tab,
      ...hiding(tab),
      complete: completing(tab.complete),
      onDetail: { ...onDetail, ...hiding(onDetail), ...('complete' in onDetail && { complete: completing(onDetail.complete) }) },
    })),
  };
}
