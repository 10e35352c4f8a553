import { call, prepared } from '@/api/endpoint';
import type { PlanClosing, Receipt, StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import { pointNames } from '@/components/page/permissions';
import { dialog, type Question } from '@/documents/ask';
import { operation, type Page, readNow } from '@/documents/operation';
import { deleting } from '@/documents/usual';
import { askClosing, openGoods } from '@/stock/closingQuestion';
import { askForCrew, type CrewSettings } from '@/stock/dispatch/askForCrew';
import { proposedCrew } from '@/stock/dispatch/crew';
import type { Placing, ReceivableItem } from '@/stock/placing/placing';
import { type Received, StockInDialog } from './StockInDialog';
import { itemsOf } from '@/stock/stockInLines';

/** The server decides who may receive goods, and do what belongs to it. */
export const needed = 'never';

/** The lines that an operation is about. */
export function chosenItems(doc: StockInDocument, page: Page): StockInItem[] {
  const chosen = page.chosen(itemsOf(doc));
  if (!chosen.length) throw '请选择';
  return chosen;
}

async function askWhere(placing: Placing, doc: StockInDocument, chosen: StockInItem[], page: Page): Promise<Question<Received>> {
  const toReceive = async (items: StockInItem[]): Promise<ReceivableItem[]> => (await placing.toReceive?.(items, doc, page)) ?? items;
  return dialog(StockInDialog, {
    doc,
    items: await toReceive(chosen),
    readItems: async () => toReceive(chosenItems(await readNow(doc, page), page)),
    crew: await proposedCrew(doc.storageInputPlanId, page),
    placing,
    rel: page.permissions.perSearchRel,
  });
}

/** Puts goods of a plan into the warehouses. */
export const receive = (source: Pick<Receipt, 'inboundCategory' | 'type'>, placing: Placing) =>
  operation({
    point: '新增',
    needed,
    title: '入库',
    ask: (doc: StockInDocument, page) => askWhere(placing, doc, chosenItems(doc, page), page),
    send: ({ storageInputPlanId }, { workers, items, material }) =>
      call(vodidiStorage.stockInput, { ...source, sendWorkers: workers, storageInputPlanId, items, ...(material?.length && { material }) }),
  });

interface Dispatch extends CrewSettings {
  /** What the server calls a new entry's id. */
  idName?: 'storageDispatchId' | 'dispatchId';
}

/** Says who is to move the goods of a plan. */
export const dispatch = ({ idName = 'storageDispatchId', ...settings }: Dispatch = {}) =>
  operation({
    point: '修改',
    needed,
    title: '派工',
    ask: ({ storageInputPlanId }: StockInDocument, page) => askForCrew(storageInputPlanId, page, 'INBOUND', settings),
    send: ({ storageInputPlanId }, { jobs, checkCrew }) =>
      prepared(async () => {
        await checkCrew();
        const items = jobs.map(({ dispatchType, staffName, staffId }) => ({ [idName]: '', dispatchType, staffName, staffId }));
        return call(vodidiStorage.sendJob, { storageInputPlanId, items });
      }),
  });

/** What of a plan has not come in yet. */
export const notReceived = (plan: StockInDocument): string => openGoods(itemsOf(plan), ({ noInboundQuantity }) => noInboundQuantity);

/** Closes a plan of which nothing more is to come: what is still open can't come in any more. Some sources tell `more` of it. */
export const closePlan = (inboundCategory: string, more?: (plan: StockInDocument) => Pick<PlanClosing, 'commodityQuantity'>) =>
  operation({
    point: pointNames.perSwitchRel,
    needed,
    title: '结案',
    ask: (plan: StockInDocument) => askClosing('未入库', notReceived(plan)),
    send: (plan: StockInDocument) =>
      call(vodidiStorage.warehousingPlanClosing, {
        storageInputPlanId: plan.storageInputPlanId,
        closeStatus: 'NORMAL',
        inboundCategory,
        ...more?.(plan),
      }),
  });

/** Deletes a plan that has expired. */
export const deletePlan = operation({
  ...deleting,
  needed,
  send: ({ storageExpirationOrderId }: StockInDocument) =>
    call(vodidiStorage.warehousingPlanDelete, { storageExpirationOrderIds: [storageExpirationOrderId] }),
});
